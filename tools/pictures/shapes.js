/** @import { Shape } from "./rows.js" */
/** @import { Area } from "./marks.js" */

/**
 * What a paint puts behind the icon, and the share of the picture's shorter side that the icon then takes.
 * @type {Record<string, { share: number, draw: (shape: Shape, width: number, height: number) => string }>}
 */
const shapes = {
  fill: { share: 0.6, draw: ({ colours }, width, height) => rectangle(width, height, 0, colours[0]) },
  /** A small mark where a large picture is missing. */
  gap: { share: 0.24, draw: ({ colours }, width, height) => rectangle(width, height, 0, colours[0]) },
  tile: {
    share: 0.66,
    draw: ({ colours }, width, height) =>
      rectangle(width, height, Math.min(width, height) * 0.22, colours[0]),
  },
  disc: { share: 0.62, draw: drawDisc },
  badge: { share: 0.5, draw: drawBadge },
  box: { share: 0.6, draw: drawBox },
  corner: { share: 1, draw: drawCorner },
  scene: { share: 0.45, draw: drawScene },
  veil: { share: 0.3, draw: (_, width, height) => rectangle(width, height, 0, "#000000", 0.6) },
  phone: { share: 0.4, draw: drawPhone },
  dots: { share: 1, draw: drawDots },
  underline: {
    share: 1,
    draw: ({ colours }, width, height) =>
      `<rect y="${height - 1}" width="${width}" height="1" fill="${colours[0]}"/>`,
  },
};

/** @param {Shape} shape @param {number} width @param {number} height */
export function drawShape(shape, width, height) {
  return shapeOf(shape).draw(shape, width, height);
}

/** Where the icon stands on its shape. @param {Shape | undefined} shape @returns {Area} */
export function iconArea(shape, width, height) {
  if (!shape) return { x: 0, y: 0, width, height };
  if (shape.name === "corner") return inset(cornerBadge(width, height), 0.7);
  return inset({ x: 0, y: 0, width, height }, shapeOf(shape).share);
}

/** @param {Shape} shape */
function shapeOf(shape) {
  const found = shapes[shape.name];
  if (!found)
    throw new Error(`There is no shape "${shape.name}"; choose one of ${Object.keys(shapes).join(", ")}.`);
  return found;
}

/** The area without an even margin, `share` of its shorter side high. @param {Area} area @param {number} share */
function inset({ x, y, width, height }, share) {
  const margin = (Math.min(width, height) * (1 - share)) / 2;
  return { x: x + margin, y: y + margin, width: width - 2 * margin, height: height - 2 * margin };
}

function rectangle(width, height, radius, fill, opacity = 1) {
  return `<rect width="${width}" height="${height}" rx="${radius}" fill="${fill}" fill-opacity="${opacity}"/>`;
}

/** @param {Shape} shape */
function drawDisc({ colours }, width, height) {
  return `<circle cx="${width / 2}" cy="${height / 2}" r="${Math.min(width, height) / 2}" fill="${colours[0]}"/>`;
}

/** A disc that a white ring sets off from what it lies on. @param {Shape} shape */
function drawBadge({ colours }, width, height) {
  const disc = (share, fill) =>
    `<circle cx="${width / 2}" cy="${height / 2}" r="${(Math.min(width, height) / 2) * share}" fill="${fill}"/>`;
  return disc(1, "#FFFFFF") + disc(0.82, colours[0]);
}

/**
 * Fill, border and radius; "4/0" rounds only the upper corners, "0/4" only the lower ones.
 * @param {Shape} shape
 */
function drawBox({ colours, value }, width, height) {
  const [top, bottom = top] = value.split("/").map(Number);
  const [right, foot] = [width - 0.5, height - 0.5];
  const corner = (radius, x, y) => `a${radius} ${radius} 0 0 1 ${x * radius} ${y * radius}`;
  const outline = [
    `M${0.5 + top} 0.5H${right - top}${corner(top, 1, 1)}V${foot - bottom}${corner(bottom, -1, 1)}`,
    `H${0.5 + bottom}${corner(bottom, -1, -1)}V${0.5 + top}${corner(top, 1, -1)}Z`,
  ];
  return `<path d="${outline.join("")}" fill="${colours[0]}" stroke="${colours[1]}"/>`;
}

/** The badge lies over an app's icon, so most of the picture stays clear. @returns {Area} */
function cornerBadge(width, height) {
  return { x: width * 0.5, y: 0, width: width * 0.5, height: height * 0.25 };
}

/** @param {Shape} shape */
function drawCorner({ colours }, width, height) {
  const badge = cornerBadge(width, height);
  return `<rect x="${badge.x}" width="${badge.width}" height="${badge.height}" rx="${badge.height / 2}" fill="${colours[0]}"/>`;
}

/** Two colours from top to bottom, with hills at the foot. @param {Shape} shape */
function drawScene({ colours }, width, height) {
  const hill = (x, y, size) =>
    `<ellipse cx="${width * x}" cy="${height * y}" rx="${width * size}" ry="${height * 0.25}" fill="#FFFFFF" fill-opacity="0.14"/>`;
  return `<linearGradient id="sky" x2="0" y2="1"><stop stop-color="${colours[0]}"/><stop offset="1" stop-color="${colours[1]}"/></linearGradient>
    ${rectangle(width, height, 0, "url(#sky)")}${hill(0.2, 1.08, 0.6)}${hill(0.85, 1.12, 0.7)}`;
}

/** A sketched screen with the number of its step. @param {Shape} shape */
function drawPhone({ value }, width, height) {
  const row = (y, length) =>
    `<rect x="${width * 0.12}" y="${height * y}" width="${width * length}" height="${height * 0.025}" rx="2" fill="#D9D9D9"/>`;
  const steps = Array.from({ length: Number(value) }, (_, index) => {
    const x = width / 2 + (index - (Number(value) - 1) / 2) * 12;
    return `<circle cx="${x}" cy="${height * 0.93}" r="3" fill="#0C8760"/>`;
  });
  return `${rectangle(width, height, 0, "#FFFFFF")}
    <rect x="2" y="2" width="${width - 4}" height="${height - 4}" rx="14" fill="#F7F7F7" stroke="#BBBBBB" stroke-width="2"/>
    <rect x="${width * 0.38}" y="9" width="${width * 0.24}" height="4" rx="2" fill="#BBBBBB"/>
    ${row(0.12, 0.5)}${row(0.18, 0.76)}${row(0.76, 0.76)}${row(0.82, 0.6)}${steps.join("")}`;
}

/** @param {Shape} shape */
function drawDots({ colours }, width, height) {
  return `<path d="M0 ${height / 2}H${width}" stroke="${colours[0]}" stroke-width="${height}" stroke-dasharray="2 2"/>`;
}

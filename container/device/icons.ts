/** Lines on a field of 24 by 24. */
const lines = {
  fingerprint:
    "M18.9 7a8 8 0 0 1 1.1 5v1a6 6 0 0 0 .8 3M8 11a4 4 0 0 1 8 0v1a10 10 0 0 0 2 6M12 11v2a14 14 0 0 0 2.5 8M8 15a18 18 0 0 0 1.8 6m-4.9-2a22 22 0 0 1-.9-7v-1a8 8 0 0 1 12-6.95",
  face: "M4 8V6a2 2 0 0 1 2-2h2M4 16v2a2 2 0 0 0 2 2h2m8-16h2a2 2 0 0 1 2 2v2m-4 12h2a2 2 0 0 0 2-2v-2M9 10h.01M15 10h.01M9.5 15a3.5 3.5 0 0 0 5 0",
  back: "M5 12h14M5 12l6 6m-6-6l6-6",
};

/**
 * Both elements need the SVG namespace; made with plain `createElement` they would be unknown HTML
 * elements and draw nothing. The lines take the text colour around them.
 */
export function icon(name: keyof typeof lines, size: number): SVGElement {
  const picture = document.createElementNS("http://www.w3.org/2000/svg", "svg");
  const path = document.createElementNS("http://www.w3.org/2000/svg", "path");
  const stroke = "fill:none;stroke:currentColor;stroke-width:1.6;stroke-linecap:round;stroke-linejoin:round";
  // The lines grow with the picture: at a size of 160 a stroke of 1.6 is about 10.7 pixels wide,
  // 1.6 × 160 / 24.
  picture.setAttribute("viewBox", "0 0 24 24");
  picture.setAttribute("width", String(size));
  picture.setAttribute("height", String(size));
  path.setAttribute("d", lines[name]);
  path.style.cssText = stroke;
  picture.append(path);
  return picture;
}

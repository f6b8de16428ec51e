type Fields = Record<string, any>;

/** Copies every field of the source onto the target. */
export function apply<T extends object>(target: T, source?: object | null): T {
  return target && source && typeof source === "object" ? Object.assign(target, source) : target;
}

/** Copies only the fields that the target doesn't have yet. */
export function applyIf<T extends Fields>(target: T, source?: Fields | null): T {
  if (!target || !source) return target;
  for (const [key, value] of Object.entries(source)) {
    if (target[key] === undefined) (target as Fields)[key] = value;
  }
  return target;
}

/** A deep copy of a tree; records keep their class. */
export function clone<T>(value: T): T {
  if (!value || typeof value !== "object") return value;
  const copy: Fields = Array.isArray(value) ? [] : Object.create(Object.getPrototypeOf(value));
  for (const [key, field] of Object.entries(value)) copy[key] = clone(field);
  return copy as T;
}

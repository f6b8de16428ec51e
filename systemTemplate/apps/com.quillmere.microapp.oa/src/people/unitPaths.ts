import type { Chosen } from "#library/lists/orgLevels";

type Unit = Record<string, any>;

/** The units with these words in their names, each with its place in the organisation. */
export function findUnits(units: Unit[], words: string): Chosen[] {
  const byId = new Map<string, Unit>();
  for (const unit of units) if (!byId.has(String(unit.deptId))) byId.set(String(unit.deptId), unit);
  const pathOf = (unit: Unit) => {
    const path = [unit];
    // The service may leave out a unit above, or put two below each other.
    for (let above = byId.get(String(unit.parentId)); above && !path.includes(above); ) {
      path.unshift(above);
      above = byId.get(String(above.parentId));
    }
    return path.map(({ deptName }) => deptName).join("/");
  };
  return units
    .filter(({ name }) => String(name ?? "").includes(words))
    .map((unit) => {
      const deptId = String(unit.deptId);
      return { id: deptId, label: String(unit.deptName ?? ""), about: pathOf(unit), deptId };
    });
}

import { createServices } from "../demo/index.ts";

/** Services whose organisation has so many people on its first level. */
export function servicesWithPeople(count: number) {
  const services = createServices();
  const { fetch } = services;
  const people = Array.from({ length: count }, (_, index) => ({
    deptId: "D01",
    ownid: String(index),
    ownname: `第${index + 1}人`,
    owntype: "flow_user",
  }));
  services.fetch = async (request) =>
    request.url.includes("getUserTree") ? Response.json(people) : fetch(request);
  return services;
}

/*
 * Serves the canteen's menu for five weekdays and the list of meeting rooms from fixed data.
 */
import { Hono } from "hono";
import { meals, rooms } from "./data/microApps.ts";

const WEEKDAYS = ["周一", "周二", "周三", "周四", "周五"];

/** What the two small apps of the store ask for. */
export function microApps() {
  const service = new Hono();
  service.get("/canteen/menu", (c) => c.json({ days: WEEKDAYS.map(menuOf) }));
  service.get("/meeting/rooms", (c) => c.json({ rooms }));
  return service;
}

function menuOf(weekday: string, index: number) {
  const served = meals.map(({ name, time, dishes }) => {
    // Each dish is text such as "name 12", split at the space; every meal needs one list of dishes
    // per weekday.
    const priced = dishes[index]!.map((dish) => dish.split(" "));
    return { name, time, dishes: priced.map(([dish, price]) => ({ name: dish, price: Number(price) })) };
  });
  return { weekday, meals: served };
}

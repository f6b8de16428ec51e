const twoDigits = (number: number) => String(number).padStart(2, "0");

/** A day in local time as "yyyy-MM-dd"; the demo data is always as old as today wants it. */
export function dayBefore(days: number): string {
  const day = new Date();
  day.setDate(day.getDate() - days);
  return [day.getFullYear(), twoDigits(day.getMonth() + 1), twoDigits(day.getDate())].join("-");
}

export const thisYear = () => dayBefore(0).slice(0, 4);

/** The present minute as the OA writes it: "yyyy-MM-dd HH:mm". */
export const minuteNow = () => secondNow().slice(0, 16);

/** The present second as most services write it: "yyyy-MM-dd HH:mm:ss". */
export const secondNow = () => `${dayBefore(0)} ${new Date().toTimeString().slice(0, 8)}`;

/** The same as the message centre writes it: "yyyy.MM.dd HH:mm:ss". */
export const messageTime = () => secondNow().replaceAll("-", ".");

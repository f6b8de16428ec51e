import { progressColor } from "#library/looks/look";

/** The four states of a supervised item, in the order in which the ring shows them. */
export const statuses = [
  {
    code: "yiban",
    /** What the rows of a list call it. */
    beanState: "2",
    label: "本年度\n已办",
    /** The field with the number of such items. */
    count: "killCount",
    color: progressColor.done,
    icon: "/images/supervise/supervise_done.png",
  },
  {
    code: "zaiban",
    beanState: "1",
    label: "在办",
    count: "inDoCount",
    color: progressColor.underway,
    icon: "/images/supervise/supervise_going.png",
  },
  {
    code: "yuqi",
    beanState: "3",
    label: "延期",
    count: "overDueCount",
    color: progressColor.overdue,
    icon: "/images/supervise/supervise_dely.png",
  },
  {
    code: "linqi",
    beanState: "4",
    label: "临期",
    count: "postPoneCount",
    color: progressColor.nearDue,
    icon: "/images/supervise/supervise_dl.png",
  },
] as const;

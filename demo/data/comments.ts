/*
 * Builds the starting comments for two store apps, filed under the ids "app1" and "app2" from the
 * catalogue. A row's position sets its date, with dayBefore(3) for the first and dayBefore(8) for
 * the second, so new rows belong where their age puts them.
 */
import { dayBefore } from "../dates.ts";

const onMeetingRooms = [["很方便", "王芳", "一眼就能看到空着的会议室。", "5"]];

/**
 * An empty third entry is a comment that has a title and a score but no text.
 */
const onTheCanteen = [
  ["每天必看", "李强", "早上看一眼就知道中午吃什么。", "5"],
  ["能看到价格", "陈静", "价格也有，很实用。", "5"],
  ["希望有图片", "匿名", "菜单要是带图片就更好了。", "4"],
  ["更新及时", "赵敏", "", "5"],
  ["不错", "刘洋", "界面清楚，字也够大。", "4"],
  ["想看下周的", "孙磊", "能不能提前看到下周的菜单？", "3"],
  ["简单好用", "周婷", "", "5"],
  ["有时打开慢", "匿名", "地下车库信号不好的时候要等一会儿。", "3"],
  ["好", "吴刚", "", "5"],
  ["过敏原提示", "郑爽", "建议标出花生、海鲜等过敏原。", "4"],
  ["晚餐也有了", "冯涛", "加班的时候很需要。", "5"],
  ["推荐", "何丽", "已经推荐给同事。", "5"],
  ["还可以", "匿名", "", "3"],
];

/** What people have said about the store's apps, the newest first. */
export const createComments = (): Record<string, unknown>[] =>
  Object.entries({ app1: onTheCanteen, app2: onMeetingRooms }).flatMap(([appId, comments]) =>
    comments.map(([title, discussUser, content, score], index) => ({
      appId,
      title,
      discussUser,
      createdTime: `${dayBefore(3 + 5 * index)} 09:12:00`,
      content,
      score,
    })),
  );

/*
 * Builds the staff directory once, when the module loads, and answers lookups by person and by
 * department from it. Short rows hold only what differs between people; phone numbers, office,
 * chat and mail are derived from the id, so they stay the same from one start to the next. The
 * lookups search the resulting array, and serverOf goes from a person by way of their department
 * to the company's server.
 */
import { companyOf, type OaServer } from "./departments.ts";

/** A member of staff, as the address books know them. */
export interface Colleague {
  /** The id of their OA account. */
  id: string;
  name: string;
  /**
   * Ids of departments, at least one. The first decides which server the person belongs to.
   */
  departments: string[];
  post: string;
  mobile: string;
  workPhone: string;
  office: string;
  chat: string;
  mail: string;
}

/**
 * Several departments stand in one text with commas between them, such as "D02,D03".
 */
type Row = [id: string, name: string, departments: string, post: string, mobile?: string];

/** The people of the customer service, the group's largest department. */
const crowd: Row[] =
  "郭立群 马晓光 罗静 梁志远 宋雨晴 唐建华 许诺 邓丽娟 冯晓东 程思琪 曹国庆 彭欣怡 曾宪明 萧雅文 田大力 董梦洁 潘伟民 袁丽萍 蔡俊豪 蒋晓雯 余海涛 于佳慧 杜志刚 叶倩 程立平 魏子轩 苏雅琴 丁永强 任静雯 卢浩宇 姚美玲 钟文斌 谭晓敏 陆天成 范雪 方志伟 石慧敏 夏明远 韦淑芬 付强 邱月华 侯建军 江雨薇 尹正阳 薛丽 段宏伟 雷思雨 黎国良 史晓梅 贺东升"
    .split(" ")
    .map((name, index) => [String(1201 + index), name, "D08", index ? "客户代表" : "经理"]);

/** The first eight ids belong to the demo accounts (accounts.ts). */
const rows: Row[] = [
  ["1001", "张伟", "D01", "主任科员", "13800000001"],
  ["1002", "李娜", "D04", "高级工程师", "13800000002"],
  ["1003", "王芳", "D01", "副主任", "13800000003"],
  ["1004", "刘洋", "D05", "法律顾问", "13800000004"],
  ["5004", "刘洋", "B03", "外派监事", "13800000004"],
  ["1005", "陈静", "D02,D03", "处长", "13800000005"],
  ["1006", "赵磊", "D041", "工程师", "13800000006"],
  ["1101", "周建国", "D01", "主任"],
  ["1102", "吴秀英", "D011", "秘书处处长"],
  ["1103", "郑浩然", "D011", "秘书"],
  ["1104", "冯雪梅", "D011", "秘书"],
  ["1105", "褚文博", "D012", "文电处处长"],
  ["1106", "卫晓燕", "D012", "机要员"],
  ["1107", "蒋志强", "D012", "档案员"],
  ["1108", "沈丽华", "D02", "总经理"],
  ["1109", "韩雨桐", "D02", "招聘主管"],
  ["1110", "杨帆", "D02", "薪酬主管"],
  ["1111", "朱明辉", "D03", "总经理"],
  ["1112", "秦思远", "D03", "预算主管"],
  ["1113", "尤佳怡", "D031", "资金管理处处长"],
  ["1114", "许国栋", "D031", "出纳"],
  ["1115", "何俊杰", "D04", "总经理"],
  ["1116", "吕梓萱", "D041", "应用开发处处长"],
  ["1117", "施宇航", "D041", "工程师"],
  ["1118", "孔令怡", "D041", "产品经理"],
  ["1119", "曹振华", "D042", "运行维护处处长"],
  ["1120", "严子墨", "D042", "网络工程师"],
  ["1121", "华婷", "D042", "客服主管"],
  ["1122", "金海峰", "D05", "总经理"],
  ["1123", "魏欣然", "D05", "合规专员"],
  ["1124", "陶立新", "D06", "主任"],
  ["1125", "姜艺涵", "D06", "讲师"],
  ["1126", "戚永康", "D07", "经理"],
  ["1127", "谢晨曦", "D07", "文秘"],
  ...crowd,
  ["5101", "邹德胜", "B01", "总经理"],
  ["5102", "喻晓彤", "B01", "文秘"],
  ["5103", "柏建平", "B02", "总经理"],
  ["5104", "窦静怡", "B02", "客户经理"],
  ["5105", "章鹏飞", "B02", "客户经理"],
  ["5106", "云若曦", "B03", "总经理"],
  ["5107", "苏志明", "B03", "风险经理"],
];

/**
 * For 1101 without a number of their own, the mobile is 13800001101 and the work phone
 * 010-55501101. The floor is 6 + 1101 % 9 = 9 and the room 01; floors range from 6 to 14. The
 * patterns count on ids of four digits.
 */
export const colleagues: Colleague[] = rows.map(([id, name, inDepartments, post, mobile]) => ({
  id,
  name,
  departments: inDepartments.split(","),
  post,
  mobile: mobile ?? `1380000${id}`,
  workPhone: `010-5550${id}`,
  office: `澄岭大厦${6 + (Number(id) % 9)}层${id.slice(-2)}室`,
  chat: `80${id}`,
  mail: `staff${id}@example.com`,
}));

/**
 * Gives undefined for an unknown id, which callers have to handle.
 */
export const colleagueOf = (id: string) => colleagues.find((colleague) => colleague.id === id);

/** The people of a department, without those of the departments below it. */
export const membersOf = (departmentId: string) =>
  colleagues.filter((colleague) => colleague.departments.includes(departmentId));

/**
 * The assertion holds because split returns at least one element, even for a text without a comma.
 */
export const serverOf = (colleague: Colleague): OaServer => companyOf(colleague.departments[0]!).server;

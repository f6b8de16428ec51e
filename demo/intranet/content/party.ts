/*
 * Holds the Party's news, portraits of model members and the items on culture, each as a channel
 * of its own. The three tables are read when the module loads and joined in that order.
 */
import { readTable } from "./table.ts";

/**
 * The words "top", "new" and "hot" share the fourth cell with file names, and a row without any of
 * them leaves it empty.
 */
const newsOfParty = readTable(
  { from: 201, channel: "COMMUNIST_NEWS", departments: "党建工作部" },
  `
2 | party | reading | top | 集团党组理论学习中心组举行集体学习 | 学习围绕高质量发展展开，三位党组成员结合分管工作作了交流发言。
5 | party | seminar | | “书记抓基层”项目评审会召开 | 二十六个项目进入评审，八个来自县以下网点。
9 | party | | new | 机关党委组织党员到社区报到 | 一百四十名党员认领了送药、修灯、陪读等六十三个小心愿。
14 | party | volunteers | | 党员植树活动在江南水源地举行 | 三年来，这片林地已种下一万二千棵树。
20 | party | classroom | | 党务工作者培训班开班 | 课程增加了案例讨论，学员带着问题来、带着办法走。
`,
);

const pioneers = readTable(
  { from: 211, channel: "COMMUNIST_PIONEER", departments: "党建工作部" },
  `
3 | party | courier | hot | 十六年，一个人的雪山邮路 | 共产党员洛桑的邮车每年要换两副轮胎，却从没丢过一封信。
8 | party | robots | | 把夜班交给机器人的班长 | 党员班长何立群带着四个徒弟，用业余时间改出了分拣机器人的调度程序。
16 | party | | | 柜台里的手语老师 | 为了三位听障客户，党员柜员林月自学了手语，如今全行有四十人跟她学。
23 | party | village | | 驻村第一书记和他的三本账 | 一本记收成，一本记学费，一本记乡亲们的托付。
`,
);

/**
 * These rows have the topic culture, not party, though they are exported together with the Party's
 * channels.
 */
const civilisation = readTable(
  { from: 221, channel: "SPIRITUAL_CIVILIZATION", departments: "集团工会 党建工作部" },
  `
4 | culture | reading | | “好家风”故事分享会走进车间 | 七位职工讲述了自己家里最普通、也最难忘的一件事。
7 | culture | volunteers | new | 志愿服务队累计服务时长突破十万小时 | 从导览、助考到清理河道，红马甲已经成了城市里熟悉的颜色。
12 | culture | | top | 集团获评全国文明单位 | 这是集团连续第四届获得这一称号。
19 | culture | sport | | 工间操比赛：八分钟里的默契 | 三十支队伍同场展示，年龄最大的队员五十九岁。
28 | culture | courtyard | | 老厂房变身职工文化中心 | 砖墙和行车都留了下来，里面添了画室、琴房和小剧场。
`,
);

export const party = [...newsOfParty, ...pioneers, ...civilisation];

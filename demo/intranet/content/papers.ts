/*
 * Holds the documents that people look up: the rules of the departments, research reports, the
 * information bulletin and notices. All come from text tables, and most rows of the first three
 * kinds name a file to go with the text. The rules are split into one table for each department
 * because the channel is set for a whole table, not for a row.
 */
import { readTable } from "./table.ts";

/**
 * Builds the channel from the code, so "FINANCE" gives "FINANCE_RULES". The from values of these
 * one-row tables follow each other directly, 301 to 308, so a second row in one of them has no
 * number left before the next table.
 */
const rules = (from: number, code: string, department: string, table: string) =>
  readTable({ from, channel: `${code}_RULES`, departments: department }, table);

/** Each department's rules are a channel of their own. */
const allRules = [
  ...rules(
    301,
    "INTEGRATED",
    "综合部",
    "9 | rules | | 公文处理办法.pdf | 公文处理办法（修订） | 本办法自发布之日起施行，原办法同时废止。",
  ),
  ...rules(
    302,
    "HUMAN_RESOURCES",
    "人力资源部",
    "15 | rules | | 休假申请表.docx | 职工带薪年休假实施细则 | 为保障职工休息休假的权利，制定本细则。",
  ),
  ...rules(
    303,
    "FINANCE",
    "财务部",
    "22 | rules | | 差旅费标准.xlsx | 差旅费管理办法 | 本办法适用于集团本部及各直属单位。",
  ),
  ...rules(
    304,
    "PURCHASING_MANAGEMENT",
    "采购管理部",
    "31 | rules | | | 框架协议采购管理规定 | 通用物资应当优先通过框架协议采购。",
  ),
  ...rules(
    305,
    "MINISTRY_OF_AUDIT",
    "审计部",
    "45 | rules | | | 审计整改跟踪工作规程 | 整改期限一般不超过六十个工作日。",
  ),
  ...rules(
    306,
    "TARNAL_SERVICE",
    "澄岭业务部",
    "58 | rules | | | 收寄验视操作规程 | 收寄人员应当当面验视内件，并在面单上加盖验视章。",
  ),
  ...rules(
    307,
    "FINANCIAL_SERVICE",
    "金融业务部",
    "73 | rules | | | 营业网点应急处置手册 | 每个网点每季度至少演练一次。",
  ),
  ...rules(
    308,
    "GROUP_OF_TRADE_UNIONS",
    "集团工会",
    "90 | rules | | | 职工互助金使用办法 | 职工本人及直系亲属患重大疾病的，可以申请互助金。",
  ),
];

/**
 * The extras may hold a word and a file name together, as in the row with "closed", whose text
 * limits it to heads of department and above.
 */
const research = readTable(
  { from: 321, channel: "INDUSTRYRESEARCH", departments: "战略规划部" },
  `
6 | industry | city | 县域快递市场研究报告.pdf | 县域快递市场研究报告 | 县域市场的增量有六成来自农产品上行。
18 | industry | | 智能分拣技术路线比较.pdf | 智能分拣技术路线比较 | 报告比较了交叉带、摆轮和机器人三种方案的投入与产出。
29 | industry | | closed 主要同业经营数据分析.pdf | 主要同业经营数据分析（内部） | 本报告仅供部门负责人以上人员阅读。
41 | industry | counter | 银行网点轻型化案例集.docx | 银行网点轻型化案例集 | 收集了国内外二十四个网点的改造案例。
66 | industry | | 低空物流经济性测算.xlsx | 低空物流经济性测算 | 当日均运量超过四百件时，单件成本低于船运。
`,
);

/**
 * Newest issue first, seven apart in the first cell; a new issue goes on top, and the numbers
 * below it have to grow.
 */
const information = readTable(
  { from: 331, channel: "TARN_INFORMATION_SECOND", departments: "办公室" },
  `
3 | group | | 澄岭信息第48期.pdf | 澄岭信息第48期：旺季运行情况 | 旺季首周全网处理邮件四点一亿件，干线准点率百分之九十七。
10 | group | | 澄岭信息第47期.pdf | 澄岭信息第47期：基层调研专辑 | 本期刊登六篇来自县公司的调研报告。
17 | group | headquarters | closed 澄岭信息第46期.pdf | 澄岭信息第46期：重点项目进展（内部） | 本期内容限部门负责人以上人员阅读。
24 | group | | 澄岭信息第45期.pdf | 澄岭信息第45期：降本增效十例 | 十个小改动，一年省下一千四百万元。
`,
);

/**
 * Each notice names its writer after "by:", and a form to fill in follows in the same cell after a
 * space.
 */
const notices = readTable(
  { from: 341, channel: "NOTICE_ANNOUNCEMENTS", departments: "办公室 人力资源部 集团工会" },
  `
0 | notice | | by:吴秀英 | 关于节日期间值班安排的通知 | 各部门请于本周五前报送值班表，值班人员须保持手机畅通。
2 | notice | | by:杨帆 | 关于组织年度健康体检的通知 | 体检分三批进行，请提前一天在移动端预约时段。
5 | notice | | by:华婷 | 办公网络升级期间暂停服务公告 | 周六二十二时至周日六时，邮件和内网将暂停使用。
9 | notice | | by:陶立新 报名表.xlsx | 职工子女假期托管班开始报名 | 托管班面向六至十二岁的职工子女，名额六十个。
14 | notice | | by:韩雨桐 | 内部岗位公开竞聘公告 | 本次竞聘共有十八个岗位，欢迎符合条件的职工报名。
20 | notice | | by:谢晨曦 | 班车线路调整公告 | 三号线增加“江滨花园”站，发车时间提前五分钟。
`,
);

export const papers = [...allRules, ...research, ...information, ...notices];

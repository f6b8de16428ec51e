/*
 * Holds the reports that warn, measure and inform: risk bulletins, service quality, cooperation
 * between the businesses, and news of the industry. The risk bulletins are split over five
 * channels with a shared prefix, while the other three kinds have one table and one channel each.
 * The from values run from 241 to 291 in the order of the code, and the papers go on from 301.
 */
import { readTable } from "./table.ts";

/**
 * The code becomes the end of the channel's name: "TARN_RISK" gives
 * "RISK_COMMUNICATION_TARN_RISK". Codes must therefore be written without the prefix.
 */
const risks = (from: number, code: string, table: string) =>
  readTable({ from, channel: `RISK_COMMUNICATION_${code}`, departments: "审计部 金融业务部" }, table);

/**
 * The gaps between the from values fit the number of rows: five rows from 256 are followed by 263,
 * while the tables of three or four rows are five apart.
 */
const riskReports = [
  ...risks(
    241,
    "FINANCIAL_RISK_AGENCY",
    `
3 | risk | | | 代理网点现金管理检查情况通报 | 检查组抽查了一百八十个代理网点，发现问题四十三项，已整改三十九项。
17 | risk | | | 关于防范冒名办卡的风险提示 | 近期有不法分子以招聘为名收集身份证件，请各网点核对本人到场。
31 | risk | | | 代销产品双录抽查结果 | 双录完整率为百分之九十九点二，问题主要集中在话术不全。
52 | risk | | | 自助设备加钞环节典型案例 | 一次没有双人在场的加钞，暴露出交接登记流于形式。
`,
  ),
  ...risks(
    246,
    "FINANCIAL_RISK_RANK",
    `
2 | risk | | | 汀禾银行三季度信用风险情况 | 不良贷款率保持在百分之零点八六，餐饮和装修行业需要关注。
20 | risk | | | 电信诈骗资金拦截情况通报 | 本季度共拦截可疑交易二千一百笔，为客户挽回损失三千四百万元。
44 | risk | | | 房屋抵押估值复核的三点提示 | 老旧小区估值差异较大，请使用两家以上机构的报告。
`,
  ),
  ...risks(
    251,
    "FINANCIAL_RISK_INSURANCE",
    `
5 | risk | | | 澄远保险理赔反欺诈案例 | 同一辆车半年内在三地报案，系统比对照片后发现了破绽。
26 | risk | | | 银保渠道销售行为提示 | 严禁把保险产品说成存款，回访录音将全部复核。
48 | risk | | | 农业险查勘照片造假问题通报 | 两名协保员因重复使用照片被取消资格。
`,
  ),
  ...risks(
    256,
    "TARN_RISK",
    `
4 | risk | sorting | | 旺季前转运场安全隐患排查通报 | 三十一个转运场全部完成自查，传送带护罩缺失是最常见的问题。
11 | risk | | | 违禁品收寄典型案例 | 一票“茶叶”里夹带了打火机油，安检员在第二道复查时发现。
24 | risk | van | | 冰雪天气行车风险提示 | 请各邮路提前备好防滑链，单人单车不走夜间山路。
38 | risk | | | 客户信息泄露事件警示 | 一名外包人员用手机拍摄面单被查处，所在单位负责人被约谈。
57 | risk | | | 第三方运输合同履约风险 | 两家承运商资金紧张，请相关省公司准备替代运力。
`,
  ),
  ...risks(
    263,
    "FAME_RISK",
    `
6 | risk | | | 网络舆情月报：关注最多的三件事 | 包裹破损、排队时间和客服态度占全部负面信息的七成。
21 | risk | | | 一条差评是怎样上热搜的 | 从客户第一次投诉到登上热搜共有六天，其间有四次机会可以化解。
43 | risk | seminar | | 新闻发言人演练情况通报 | 十二个省公司参加演练，平均首次回应时间为四十七分钟。
`,
  ),
];

/**
 * All rows share the topic service, so the picture words in the third cell are what sets them
 * apart, where there are any.
 */
const quality = readTable(
  { from: 271, channel: "SERVICE_QUALITY_NOTIFICATION", departments: "市场部 客户服务中心" },
  `
3 | service | courier | | 上月投递服务质量通报 | 全网次日递达率百分之九十四点六，环比提高零点八个百分点。
12 | service | | | 营业网点神秘客户检查结果 | 一百五十个网点平均得分九十二分，失分主要在引导分流。
19 | service | branch | | 服务之星网点：城南支行 | 连续四个季度零投诉，他们的做法是把等候变成聊天。
33 | service | | | 客户投诉处理时限执行情况 | 二十四小时内首次回复率为百分之九十七，仍有三个单位低于九成。
47 | service | | | 旺季服务保障工作评价 | 十七个省公司评为优秀，两个省公司需要补充整改计划。
`,
);

/**
 * Here the topic changes from row to row, since each item comes from a different business; the
 * channel alone holds them together. One row has two marks, "top new", parted by a space.
 */
const synergy = readTable(
  { from: 281, channel: "SYNERGY_NEWS_PLATE_DYNAMIC", departments: "战略规划部 市场部" },
  `
2 | bank | signing | hot | 寄递客户专属贷款上线首月放款六亿元 | 银行看得见发货量，商户借得到周转金。
6 | rural | orchard | | “一颗脐橙”协同项目：三个板块一起上山 | 保险保产量、银行供资金、寄递管运输，果农只签一份协议。
10 | insurance | | top new | 快递小哥专属意外险覆盖全部揽投站 | 每人每天不到一元，受伤当天即可预付医药费。
18 | service | branch | | 网点“一窗办三事”试点满百日 | 存款、寄件和续保在同一个窗口办理，客户平均少跑一点七趟。
27 | digital | | hot | 客户统一视图完成第二期建设 | 经客户同意后，三个板块的服务记录可以在一处查到。
40 | parcels | warehouse | | 供应链金融仓单业务落地云泽 | 放在仓库里的三千吨棉花，成了企业的流动资金。
`,
);

/**
 * The first row names its origin with "by:"; the others leave the cell empty and have only the
 * department set for the table.
 */
const industry = readTable(
  { from: 291, channel: "INDUSTRY_NEWS", departments: "战略规划部" },
  `
1 | industry | city | by:行业信息中心 | 全国快递业务量提前一个月突破去年全年 | 中西部地区增速连续五个月快于东部。
4 | industry | harbour | | 跨境电商试验区再度扩围 | 新增的二十二个试验区大多位于内陆和边境。
8 | industry | | | 商业银行网点转型的三条路线 | 有的做大，有的做小，有的开进了社区食堂。
13 | industry | drone | | 低空物流进入规模试验阶段 | 已有四十座城市划定常态化航线。
21 | industry | | | 养老保险第三支柱政策解读 | 个人缴费上限、税收优惠和领取方式有了新规定。
30 | industry | train | | 多式联运“一单制”全面推行 | 一张单据可以走完公路、铁路和水路。
`,
);

export const reports = [...riskReports, ...quality, ...synergy, ...industry];

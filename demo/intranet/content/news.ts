/*
 * Holds the group's news as text tables and joins them into one array: group news, general news,
 * media reports and videos. Each table goes through readTable with options that hold for all of
 * its rows, while the row itself brings what differs. The from values of the tables rise from 101
 * to 181 and lie further apart than the tables have rows. A new row must keep within that distance
 * and within the order of the first cell.
 */
import { readTable } from "./table.ts";

/**
 * A row reads from left to right: a number that rises down the table, a topic, words for a
 * picture, a cell of extras, the title and the opening sentence. The extras are parted by spaces,
 * as in the first row, which has a department after "in:", a file name and "video". Two rows may
 * share the same first number, as the two with 2 do.
 */
const groupNews = readTable(
  { from: 101, channel: "GROUP_NEWS", departments: "办公室 战略规划部 市场部 财务部" },
  `
1 | group | meeting | in:办公室 会议日程.pdf video | 集团召开年中工作会议 | 会议总结了上半年的工作。
2 | parcels | sorting robots | hot | 江南智能分拣中心投产 | 清晨六点，第一批快件驶上江南智能分拣中心的环形线，这座历时两年建成的枢纽每天能处理三百万件。
2 | group | | | 集团与云泽市签署战略合作协议 | 双方将在县域物流、普惠金融和数字政务三个方面展开合作。
3 | bank | counter | top | 汀禾银行普惠小微贷款余额突破两千亿元 | 汀禾银行把信贷资源向小微企业倾斜，今年已为十一万户小店、小厂送去资金。
4 | parcels | aircraft | new | 第五条自主航空货运航线开通，特产次日可达 | 一架满载鲜花和菌菇的货机飞抵江南机场，云泽至江南的全货机航线正式开通。
5 | service | courier | | 致敬一线：集团领导看望慰问坚守岗位的职工 | 集团领导来到揽投站和转运场，为职工送去慰问品，并听取他们的意见。
6 | rural | village orchard | hot | 三级物流体系覆盖全部行政村 | 随着最后十二个村级站点挂牌，集团县乡村三级物流体系实现行政村全覆盖。
7 | insurance | signing | | 澄远保险为四百万农户提供风险保障 | 从水稻到生猪，从大棚到农房，澄远保险今年的农业险种已增加到三十七个。
9 | digital | controlRoom | | 集团数据中心通过最高等级可用性认证 | 经过连续九十天的现场测试，集团数据中心以零中断的成绩通过认证。
10 | people | award | new | 二十三名职工获评全国行业技术能手 | 全国行业职业技能竞赛落幕，集团选手在分拣、营销和数据三个项目上取得历史最好成绩。
12 | group | | | 集团召开安全生产专题会议，部署防火工作 | 会议要求各单位把转运场、营业网点和职工宿舍作为重点，逐一排查用火用电隐患。
13 | green | fleet | | 一千二百辆新能源投递车交付使用 | 首批车辆将投放到八个省的城市揽投站，每年可减少碳排放约六千吨。
15 | bank | signing | | 汀禾银行与澄远保险共建养老金融服务中心 | 老年客户在同一个窗口就能办理养老储蓄、保险和健康咨询。
16 | parcels | train | | 高铁快运试点扩大到十六座城市 | 在不改变旅客服务的前提下，集团利用早晚班列车的富余空间运送急件。
18 | service | | | 客服接通率连续六个月超过九成八 | 客户服务中心把常见问题整理成一百二十张知识卡，新来的同事也能一次答准。
20 | group | headquarters | | 集团发布社会责任报告 | 报告用一百四十页的篇幅，介绍了集团在普遍服务、乡村振兴和绿色发展方面的实践。
22 | digital | seminar | | 智能客服助手上线，机器先答、人工兜底 | 新助手已能独立处理六成的查件咨询，遇到答不好的问题会立即转给人工。
24 | parcels | harbour | | 中欧海运快线首航，跨境包裹时效缩短五天 | 满载三百六十个标准箱的货轮驶离江南港，跨境电商卖家多了一条稳定的通道。
27 | people | classroom | | 青年干部培训班结业，四十五人走上基层岗位 | 三个月里，学员们跑遍了十九个县的网点，写出了四十五份调研报告。
30 | insurance | | | 台风过后四十八小时，澄远保险支付首批赔款 | 理赔人员冒雨进村入户，用手机完成查勘，首批一千三百笔赔款已到农户账上。
33 | green | fields | | 循环包装箱年投放量突破五千万次 | 每个循环箱平均使用七十次以上，可少用两公斤纸板。
37 | bank | branch | | 百家适老网点完成改造 | 降低的柜台、放大的字和随手可得的老花镜，让老年客户办事更从容。
41 | group | signing | | 集团与三所高校签署人才培养协议 | 今后五年，每年将有三百名学生到集团的分拣中心、网点和实验室实习。
`,
);

/**
 * Twelve rows from 131, so the next table, from 151, leaves room for more. The departments apply
 * to the table as a whole, and no row here names its own with "in:".
 */
const comprehensiveNews = readTable(
  { from: 131, channel: "COMPREHENSIVE_NEWS", departments: "市场部 综合部 金融业务部 集团工会" },
  `
1 | service | courier | new | 雨夜里的三十七份录取通知书 | 江水漫过了县道，投递员陈家明绕行六十公里，当晚把通知书全部送到学生手里。
2 | parcels | warehouse | | 云泽仓改造完成，出库时间缩短四成 | 货位按销量重新排列后，拣货员每天少走八公里。
3 | rural | orchard | hot | 临溪脐橙开采，首日寄出十一万单 | 果园边就是打包台，摘下的脐橙两小时内装车。
5 | culture | sport | | 职工羽毛球赛落幕，江南代表队夺得团体冠军 | 来自二十二个单位的一百八十名选手参加了为期三天的比赛。
7 | bank | | | 金融知识进校园活动走进六十所中学 | 银行的年轻员工用情景剧告诉学生，怎样识别校园贷和刷单骗局。
8 | digital | robots | | 分拣机器人夜班“上岗”，错分率降到万分之一 | 夜里十一点到清晨五点，两百台机器人接过了最累的那一班。
11 | people | classroom | | 新员工入职培训开班 | 三百二十名新同事将用两周时间了解各个板块，再到一线跟班。
14 | service | branch | | 城南支行推出“早市窗口” | 每天清晨六点半开门，方便赶早市的商户存零钱、换零钱。
17 | green | | | 办公楼一年节电十八万度的办法 | 从空调分时到电梯错峰，后勤同事把二十条小建议变成了制度。
19 | insurance | village | | 保险服务车开进深山 | 一辆车、三个人、一台打印机，让七个村的村民在家门口办完续保。
23 | culture | reading | | 职工书屋新增图书六千册 | 书单由职工投票选出，最受欢迎的是历史和育儿。
26 | parcels | drone | | 无人机为海岛送去生鲜 | 十二公里的海路，原来要等一天的船，现在只要十八分钟。
`,
);

/**
 * Both media lists go into the one channel MEDIA_FOCUS and are told apart by list alone, so a
 * wrong list name would put reports under the wrong heading without any type error.
 */
const media = (from: number, list: string, table: string) =>
  readTable({ from, channel: "MEDIA_FOCUS", list, departments: "办公室" }, table);

/**
 * Each row names its outlet after "by:", since the department given by media is the same for all
 * of them.
 */
const centerMedia = media(
  151,
  "CENTER_MEDIA",
  `
2 | parcels | sorting | by:国民经济导报 | 一座分拣中心里的中国速度 | 记者在江南智能分拣中心跟踪了一件包裹，它从卸车到装车只用了十九分钟。
6 | rural | village | by:中央综合广播 | 村口的快递站，乡亲的新生活 | 在临溪区，村级站点不只收发包裹，还能取款、缴费、代卖山货。
13 | bank | | by:金融观察周刊 | 小店背后的大银行 | 凭着流水和口碑，早点铺主也能在手机上借到周转的钱。
21 | green | fleet | by:绿色发展报 | 一个纸箱的七十次旅行 | 循环箱为什么能用七十次，答案在每一道回收的工序里。
29 | service | courier | by:国民经济导报 | 雪线上的投递员 | 海拔四千三百米的邮路上，他已经走了十六年。
`,
);

const localMedia = media(
  161,
  "LOCAL_MEDIA",
  `
1 | service | | by:云泽晚报 | 投递员半路救起落水儿童 | 把孩子交给家人后，他换了身衣服，继续送完了剩下的四十件包裹。
4 | parcels | train | by:江南交通频道 | 坐着高铁来的大闸蟹 | 上午捕捞、中午装车、晚上上桌，高铁快运让湖鲜走得更远。
9 | bank | counter | by:临溪新闻网 | 老街上的银行，开了四十年 | 柜台换了三次，老主顾却一直没换。
15 | rural | orchard | by:云泽晚报 | 直播间搬进了果园 | 银行给贷款，快递派专车，果农只管把果子种好。
25 | insurance | | by:江南民生频道 | 一场冰雹之后 | 从报案到收到赔款，种植户老顾只等了两天。
`,
);

/**
 * Does for VIDEO_NEWS what media does for MEDIA_FOCUS: the channel is fixed and the list varies.
 */
const videos = (from: number, list: string, table: string) =>
  readTable({ from, channel: "VIDEO_NEWS", list, departments: "办公室" }, table);

/**
 * Every row carries "video" among its extras; being in this channel does not add it. The from
 * values are five apart, and the first list already has four rows.
 */
const allVideos = [
  ...videos(
    171,
    "BROADCAST_VIDEO",
    `
1 | group | meeting | video | 澄岭一周：会议、开仓与一场及时雨 | 三分钟回顾集团本周的大事小情。
8 | parcels | aircraft | video | 澄岭一周：新航线的第一个早晨 | 镜头跟着货机飞了一个来回。
15 | people | award | video | 澄岭一周：技术能手是怎样练成的 | 走近赛场内外的二十三位同事。
22 | green | fleet | video | 澄岭一周：绿色车队出发 | 一千二百辆新能源车整装待发。
`,
  ),
  ...videos(
    176,
    "PROPAGANDA_VIDEO",
    `
5 | service | courier | video | 宣传片《送达》 | 每一次敲门，都是一次约定的兑现。
34 | rural | village | video | 宣传片《山那边》 | 一条邮路，连着两代人的牵挂。
60 | group | headquarters | video | 宣传片《同行四十年》 | 老照片里的人，今天又站在了一起。
`,
  ),
  ...videos(
    181,
    "ADVERTISING_VIDEO",
    `
3 | bank | counter | video | 广告片：养老这件事，慢慢聊 | 汀禾银行养老金融服务，从一杯热茶开始。
28 | insurance | fields | video | 广告片：有我在，放心种 | 澄远保险农业险，为每一季收成兜底。
45 | parcels | van | video | 广告片：比想念早到一天 | 节日特快，让心意准时到家。
`,
  ),
];

/**
 * The lists are joined as they are, without sorting: in MEDIA_FOCUS the local row with 1 comes
 * after the central row with 29. The order by first cell therefore holds within a list, not across
 * the channel.
 */
export const news = [...groupNews, ...comprehensiveNews, ...centerMedia, ...localMedia, ...allVideos];

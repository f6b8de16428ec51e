/** Today's dishes of the two restaurants, by category. */
export const menu = [
  ["热菜", "红烧狮子头", "清蒸鲈鱼"],
  ["热菜", "番茄牛腩", "宫保鸡丁"],
  ["热菜", "蒜蓉西兰花", "干煸四季豆"],
  ["热菜", "家常豆腐", "香菇菜心"],
  ["凉菜", "凉拌木耳", "拍黄瓜"],
  ["凉菜", "口水鸡", ""],
  ["主食", "杂粮米饭", "扬州炒饭"],
  ["主食", "葱油花卷", "手工水饺"],
  ["汤粥", "冬瓜排骨汤", "紫菜蛋花汤"],
  ["汤粥", "小米南瓜粥", "皮蛋瘦肉粥"],
  ["小 吃", "糖油粑粑", "煎饺"],
  ["小 吃", "", "桂花糕"],
  ["水果", "脐橙", "哈密瓜"],
  ["水果", "香蕉", "火龙果"],
].map(([projectName, restaurantA, restaurantB]) => ({ projectName, restaurantA, restaurantB }));

/**
 * Rows are taken apart by position, so the six columns must keep their order. The caller passes
 * today as finished text, which is put before the hours: "Monday" gives "Monday 08:30-09:30".
 * Attendance stays a string like the rest.
 */
export const bookings = (today: string) =>
  [
    ["旺季生产调度会", "三层第一会议室", "08:30-09:30", "18", "澄岭业务部", "010-55501001"],
    ["客户统一视图项目周会", "八层协作间", "10:00-11:00", "9", "信息科技部", "010-55501116"],
    ["预算初审", "五层第二会议室", "14:00-16:30", "12", "财务部", "010-55501112"],
    ["新员工座谈", "职工之家", "16:00-17:30", "40", "人力资源部", "010-55501109"],
  ].map(([title, meetingRoomName, hours, attendance, department, phone]) => ({
    title,
    meetingRoomName,
    time: `${today} ${hours}`,
    attendance,
    department,
    phone,
  }));

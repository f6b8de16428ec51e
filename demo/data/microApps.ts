/** One table for each meal; each weekday takes its own row. */
export const meals = [
  {
    name: "早餐",
    time: "07:00–08:30",
    dishes: [
      ["小米粥 2", "鲜肉包 3", "茶叶蛋 2"],
      ["豆浆 2", "油条 2", "凉拌黄瓜 3"],
      ["皮蛋瘦肉粥 4", "花卷 1", "煎蛋 2"],
      ["牛奶 3", "葱油饼 3", "蒸红薯 2"],
      ["馄饨 8", "烧麦 4", "卤蛋 2"],
    ],
  },
  {
    name: "午餐",
    time: "11:30–13:00",
    dishes: [
      ["红烧排骨 16", "清炒时蔬 6", "番茄蛋汤 3", "米饭 1"],
      ["宫保鸡丁 14", "蒜蓉西兰花 7", "紫菜汤 2", "米饭 1"],
      ["清蒸鲈鱼 18", "麻婆豆腐 8", "冬瓜汤 3", "米饭 1"],
      ["土豆烧牛肉 18", "手撕包菜 6", "玉米汤 3", "米饭 1"],
      ["糖醋里脊 15", "地三鲜 8", "酸辣汤 4", "米饭 1"],
    ],
  },
  {
    name: "晚餐",
    time: "17:30–19:00",
    dishes: [
      ["牛肉面 16", "拍黄瓜 4"],
      ["扬州炒饭 12", "青菜豆腐汤 4"],
      ["水饺 14", "凉拌木耳 5"],
      ["鸡汤米线 15", "卤豆干 4"],
      ["葱油拌面 10", "丸子汤 8"],
    ],
  },
];

/** Busy hours as [from, to, who]; what is not named is free from 8 to 18 o'clock. */
export const rooms: { name: string; floor: string; seats: number; busy: [number, number, string][] }[] = [
  {
    name: "澄江厅",
    floor: "3层",
    seats: 40,
    busy: [
      [9, 11, "集团办公室"],
      [14, 16, "财务部"],
    ],
  },
  { name: "云岭厅", floor: "3层", seats: 12, busy: [[10, 11, "信息科技部"]] },
  {
    name: "听松室",
    floor: "5层",
    seats: 8,
    busy: [
      [8, 12, "人力资源部"],
      [13, 18, "审计部"],
    ],
  },
  { name: "观澜室", floor: "5层", seats: 6, busy: [] },
  { name: "望岳厅", floor: "8层", seats: 60, busy: [[15, 17, "集团办公室"]] },
];

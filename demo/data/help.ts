/** The frequent questions; "template2" shows the support line under the answer. */
export const questions = [
  {
    question: "收不到短信验证码怎么办？",
    answer: "请确认手机号与OA个人信息模块中登记的号码一致，并检查手机是否拦截了短信。",
    template: "template1",
  },
  {
    question: "换了新手机，需要重新绑定吗？",
    answer: "不需要。在新手机上使用用户名、密码和短信验证码登录即可。",
    template: "template1",
  },
  {
    question: "忘记OA密码怎么办？",
    answer: "请联系OA系统管理员重置密码。",
    template: "template2",
  },
];

/**
 * Newest first, which has to be kept by hand: sorting these numbers as plain text would put 3.1.9
 * ahead of 3.1.11. In content, a line break parts the numbered points.
 */
export const versions = [
  {
    appver: "3.1.11",
    releasetime: "2024-03-18 20:00:00",
    content: "1. 优化消息中心加载速度\n2. 修复已知问题",
  },
  {
    appver: "3.1.10",
    releasetime: "2023-11-06 20:00:00",
    content: "1. 新增智能识别登录\n2. 通讯录支持一键拨号",
  },
  { appver: "3.1.9", releasetime: "2023-07-24 20:00:00", content: "1. 工作台支持自定义应用排列" },
];

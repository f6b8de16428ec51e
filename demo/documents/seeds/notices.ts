import type { Seed } from "./seed.ts";

/** Work notices in each of their stages; the stage decides what their reader can do. */
export const notices = (): Seed[] => [
  {
    number: 8,
    kind: "worknotice",
    title: "第三季度重点工作分解表",
    holder: "1001",
    daysAgo: 6,
    author: "1105",
    form: {
      text: "第三季度重点工作共二十三项，分解到十一个部门。其中：安全生产六项，由省分公司综合部牵头；数字化建设五项，由信息科技部牵头；制度修订四项，由法律合规部牵头；其余八项见附件。请牵头部门在本周内明确具体负责人和完成时限，办公室每两周通报一次进展。对进展滞后的事项，先由部门负责人说明原因，再提交月度调度会研究。",
    },
    attachments: ["第三季度重点工作分解表.xlsx"],
  },
  {
    kind: "worknotice",
    title: "关于报送办公用房使用情况的工作通知",
    holder: "1001",
    daysAgo: 2,
    author: "1001",
    form: { flag: "4", text: "请各部门核对本部门办公用房面积和人数，填好附件后报办公室。" },
  },
  {
    kind: "worknotice",
    title: "关于节日期间值班安排的工作通知",
    holder: "1001",
    daysAgo: 3,
    author: "1107",
    form: { flag: "4" },
  },
  {
    kind: "worknotice",
    title: "关于收集移动办公平台使用意见的工作通知",
    holder: "1001",
    daysAgo: 1,
    author: "1118",
    codes: "05",
    form: {
      flowType: "急件",
      isFeedback: "Y",
      button: { tjpzButtonFlag: "1" },
      issUserName: "王芳",
      worknoticeFlowInfoIdea:
        "请张伟收集办公室各处室的意见，周五前反馈，重点说明查找公文和填写意见是否方便。",
      text: "移动办公平台将在下月升级。请试用新版的待办、已办和通讯录，并反馈使用中不方便的地方。",
    },
  },
  {
    number: 23,
    kind: "worknotice",
    title: "移动办公平台升级安排",
    holder: "1006",
    daysAgo: 0,
    author: "1116",
  },
];

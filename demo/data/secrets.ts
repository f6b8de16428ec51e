/** Documents with commercial secrets lie in a system of their own, which the phone shows as web pages. */
export interface SecretDocument {
  id: string;
  title: string;
  text: string;
  urgency: string;
  isDone: boolean;
}

export const createSecrets = (): SecretDocument[] => [
  {
    id: "s1",
    title: "关于重组海上风电资产的初步方案",
    text: "拟将三处海上风电项目公司并入新能源事业部，评估工作在董事会批准后开始。方案公布前请勿转发。",
    urgency: "01",
    isDone: false,
  },
  {
    id: "s2",
    title: "充电设备集中采购的评标情况",
    text: "五家供应商通过资格审查，报价和技术得分见评标报告。中标结果公示前为商业秘密。",
    urgency: "",
    isDone: false,
  },
];

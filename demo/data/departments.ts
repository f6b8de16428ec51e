/** A department of the address books; the top ones stand below their company. */
export interface Department {
  id: string;
  name: string;
  /** The company, or the department above. */
  above: string;
}

export interface Company {
  id: string;
  name: string;
  /** The back end on which its OA accounts live. */
  server: OaServer;
}

/** "jt" is the group's OA back end, "bank" the savings bank's; the services use the same words. */
export type OaServer = "jt" | "bank";

export const companies: Company[] = [
  { id: "10", name: "集团本部", server: "jt" },
  { id: "20", name: "汀禾银行", server: "bank" },
];

export const departments: Department[] = [
  { id: "D01", name: "办公室", above: "10" },
  { id: "D011", name: "秘书处", above: "D01" },
  { id: "D012", name: "文电处", above: "D01" },
  { id: "D02", name: "人力资源部", above: "10" },
  { id: "D03", name: "财务部", above: "10" },
  { id: "D031", name: "资金管理处", above: "D03" },
  { id: "D04", name: "信息科技部", above: "10" },
  { id: "D041", name: "应用开发处", above: "D04" },
  { id: "D042", name: "运行维护处", above: "D04" },
  { id: "D05", name: "法律合规部", above: "10" },
  { id: "D06", name: "培训中心", above: "10" },
  { id: "D07", name: "省分公司综合部", above: "10" },
  { id: "D08", name: "客户服务中心", above: "10" },
  { id: "B01", name: "综合管理部", above: "20" },
  { id: "B02", name: "个人金融部", above: "20" },
  { id: "B03", name: "风险管理部", above: "20" },
];

/** The four fixed groups of the internal phone book, and what each of them shows. */
export const phoneBookGroups: Record<string, string[]> = {
  "001": ["D01", "D02", "D03", "D04", "D05"],
  "002": ["D06"],
  "003": ["B01", "B02", "B03"],
  "004": ["D07"],
};

export const departmentOf = (id: string) => departments.find((department) => department.id === id);

/** The department right below the company, to which a smaller one belongs. */
export function unitOf(department: Department): Department {
  const above = departmentOf(department.above);
  return above ? unitOf(above) : department;
}

export function companyOf(departmentId: string): Company {
  const above = departmentOf(departmentId)?.above ?? departmentId;
  return companies.find((company) => company.id === above) ?? companyOf(above);
}

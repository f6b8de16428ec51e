/*
 * Answers requests about the organisations a reader belongs to and about the sites. The login
 * route takes the reader from the request context, finds the membership entries under that name in
 * memory and resolves them through organisationsByCode. Both site routes return the same fixed
 * list.
 */
import { Hono } from "hono";
import type { Memory } from "../memory.ts";
import type { SignedEnv } from "./signing.ts";

export interface Organisation {
  code: string;
  name: string;
  /** As tags and lists write it. */
  shortName: string;
}

export const organisationsByCode: Record<string, Organisation> = Object.fromEntries(
  [
    ["I01", "集团本部", "集团本部"],
    ["I02", "澄岭集团江南省分公司", "江南省分公司"],
    ["I03", "澄岭集团云泽市分公司", "云泽市分公司"],
    ["I04", "汀禾银行总行", "汀禾银行"],
    ["I05", "澄远保险总公司", "澄远保险"],
    ["I06", "澄岭寄递事业部", "寄递事业部"],
    ["I07", "临溪区营业部", "临溪区营业部"],
  ].map(([code, name, shortName]) => [code, { code, name, shortName } as Organisation]),
);

export const sites = [
  { siteId: "3", siteName: "集团主站" },
  { siteId: "12", siteName: "省分公司" },
];

export function organisations(memory: Memory) {
  const service = new Hono<SignedEnv>();
  service.post("/login.do", (c) => {
    const { name, unified } = c.var.reader;
    const data = (memory.intranet.membership[name] ?? []).map((entry) => {
      // A leading minus marks a membership as deleted: "-I03" is looked up as I03 and answers with
      // isDetele "1". An entry whose code is not in the table makes this destructuring throw.
      const { code, name: instName } = organisationsByCode[entry.replace("-", "")]!;
      return {
        instCode: code,
        instName,
        trueName: unified?.personName ?? name,
        isDetele: entry.startsWith("-") ? "1" : "0",
      };
    });
    return c.json({ success: "success", data });
  });
  service.post("/login/recordLog.do", (c) => c.json({ success: "true" }));
  for (const path of ["/site/siteInfo.do", "/site/siteList.do"]) {
    service.post(path, (c) => c.json({ success: "true", data: sites }));
  }
  return service;
}

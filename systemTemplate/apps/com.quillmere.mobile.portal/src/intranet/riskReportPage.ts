/*
 * Puts three sub-channels under the risk channel, with their names and their makers in the same
 * order, so a new one needs an entry in both lists. The first splits into sections of its own; the
 * other two are content lists.
 */
import { defineChannel } from "./channel.ts";
import { makeContentList } from "./lists/contentList.ts";
import { makeSubChannels } from "./lists/subChannels.ts";
import { makeSubSections, risks } from "./lists/subLists.ts";

/**
 * Gives back a function, so nothing is built until the sub-channel's maker is called.
 */
const makeBulletins = (code: string) => () => makeContentList({ ...risks(code), pictured: "template1" });

const makeFinancialRisks = () =>
  makeSubSections(
    { size: 2, url: "/intranet/subChannelListPage.html" },
    {
      代理金融: "RISK_COMMUNICATION_FINANCIAL_RISK_AGENCY",
      汀禾银行: "RISK_COMMUNICATION_FINANCIAL_RISK_RANK",
      澄远保险: "RISK_COMMUNICATION_FINANCIAL_RISK_INSURANCE",
    },
  );

/** Bulletins about the risks of the company's business. */
export default defineChannel("风险通报", () =>
  makeSubChannels(
    () => ["金融业务风险", "澄岭业务风险", "企业声誉风险"],
    [
      makeFinancialRisks,
      makeBulletins("RISK_COMMUNICATION_TARN_RISK"),
      makeBulletins("RISK_COMMUNICATION_FAME_RISK"),
    ],
  ),
);

/*
 * Builds the two form rows in which a person picks an agency code, gets a serial for it and saves
 * both as the document's number. Choosing asks the service for the codes that fit the document and
 * the typed year, the picked code then fetches its serial, and saving sends code, year and serial
 * as they stand at that moment. The steps share the chosen object and the three widgets; nothing
 * is written back to the document's detail.
 */
import { Orv, toast, util } from "#framework";
import { makeWordButton } from "#library/looks/buttons";
import { chooseOne } from "#library/looks/chooseOne";
import { ask, diyAlert } from "#library/looks/dialogs";
import { formRow } from "#library/looks/documentForm";
import { column, line, type Part, row, text } from "#library/looks/layout";
import { color, corner, font } from "#library/looks/look";
import { readOaUser } from "#library/people/user";
import { askOa, submitToOa } from "#library/services/askOa";
import { agencyOf } from "../documents/kinds/outgoing.ts";
import type { TodoWork } from "../todo/todoWork.ts";

const SILENT = "连接OA服务器超时!";
const CAPTIONS = 90;

/**
 * The number of an outgoing document: who issues it, the year, and the next serial that the service has for them.
 * While the service is asked for another agency's serial, there is none.
 */
export function makeNumberRows({ detail }: TodoWork): Part {
  const { orgId, userDeptID } = readOaUser() ?? {};
  const chosen: { codeId?: string } = {};
  const agency = text(agencyOf(detail), { width: "100%" });
  const serial = text(detail.outSerialNum ?? "", { minWidth: 32, hAlign: "center" });
  const year = new Orv.Text({
    value: detail.year ?? "",
    description: "年份",
    width: 72,
    ...font.body,
    height: 32,
    hAlign: "center",
    inputType: "number",
    borderColor: color.border,
    cornerRadius: corner.card,
  });

  const fetchSerial = (codeId: string) => {
    chosen.codeId = codeId;
    serial.setValue("");
    // A reply counts only while its agency is still the chosen one. If A is picked and then B, A's
    // late reply finds B in chosen.codeId and is dropped, so A's serial can't end up beside B's
    // name.
    const show = ({ serailNum }: any) => chosen.codeId === codeId && serial.setValue(serailNum ?? "");
    submitToOa("TARNOA_POST_FW_GETCODE_OUTWORDSERIALNUM", { codeId, temp: "fw", orgId }, show, "提交失败");
  };
  const chooseAgency = () => {
    const fields = {
      flowType: detail.filetypeid,
      creDeptId: detail.deptid,
      deptId: userDeptID,
      year: year.getValue(),
      temp: "fw",
      orgId,
      userDeptId: userDeptID,
      tbType: detail.tbType ?? "",
    };
    const show = (answer: unknown) => {
      const codes = util.isJson(answer) ? Object.entries(answer) : [];
      if (codes.length === 0) return diyAlert("此文没有对应的机关代字集合");
      const options = codes.map(([, code]) => String(code));
      const choose = (code: string, index: number) => {
        agency.setValue(code);
        // The list shows only the names, so the index has to lead back to the entry whose key is
        // the id that the service wants. For this, options must keep the order of codes.
        fetchSerial(codes[index]![0]);
      };
      chooseOne({ title: "机关代字集合", options, onChoose: choose });
    };
    askOa("TARNOA_POST_FW_GETCODE_ARCHIVECODELIST", fields, show, "提交失败");
  };
  const start = () => {
    // Without a serial there is nothing to lose and the list opens at once. With one the person is
    // asked first, because picking an agency clears the serial shown.
    if (!detail.outSerialNum) return chooseAgency();
    const content = "该公文已经拥有字号，您的操作将影响公文取号，确认操作吗?";
    ask({ content, sure: "重新取号", onSure: chooseAgency });
  };
  const save = () => {
    const fields = {
      codeId: chosen.codeId,
      year: year.getValue(),
      num: serial.getValue(),
      outId: detail.recordid,
      temp: "fw",
      orgId,
    };
    const tell = ({ msg }: any) => (msg ? toast(String(msg)) : diyAlert(SILENT));
    submitToOa("TARNOA_POST_FW_GETCODE_UPDATECODE", fields, tell, () => diyAlert(SILENT));
  };

  const inRow = { marginTop: -12, marginBottom: -12, padding: [0, 6], marginLeft: 8 } as const;
  return column(
    {},
    formRow(CAPTIONS, "发文字号:", row({}, agency, makeWordButton("选择", start, inRow))),
    line(),
    formRow(
      CAPTIONS,
      "年份：",
      row(
        {},
        text("["),
        row({ width: 80, hAlign: "center", marginTop: -6, marginBottom: -6 }, year),
        text("]", { marginRight: 10 }),
        serial,
        text("号", { width: "100%" }),
        makeWordButton("保存", save, inRow),
      ),
    ),
  );
}

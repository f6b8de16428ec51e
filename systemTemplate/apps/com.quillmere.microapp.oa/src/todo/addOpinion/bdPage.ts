/*
 * Records an opinion on behalf of somebody else: a type, a person, a time and the words. Opening
 * the page loads the types and then, except for kind "1", proposes the user's leader as the
 * speaker. The rows change `opened`, and the person chosen on the next page comes back through
 * `onBack`. `save` checks everything in `opened` and only then sends it, with the user named
 * separately as the one who wrote it down.
 */
import { toast, util } from "#framework";
import type { DocDetail } from "#library/documents/documents";
import { makeFoot, makeMainButton } from "#library/looks/buttons";
import { chooseOne } from "#library/looks/chooseOne";
import { diyAlert } from "#library/looks/dialogs";
import { column, fill, line } from "#library/looks/layout";
import { color, EDGE } from "#library/looks/look";
import { makeRow, makeValue } from "#library/looks/settingRows";
import { keepDraft, makeTextArea } from "#library/looks/textArea";
import type { OaPages } from "#library/oaPages";
import { definePage } from "#library/page";
import { type BackResult, leavePage, openOaPage } from "#library/pages";
import { readOaUser } from "#library/people/user";
import { askOa, isFailure, OA_SILENT, submitToOa } from "#library/services/askOa";
import { offerPhrases } from "../../opinions/phraseDialog.ts";

/** Whose opinion it is, with the department for which they speak. */
interface Speaker {
  /**
   * All are optional because an answer may lack some; `save` insists on all four.
   */
  userId?: string;
  userName?: string;
  deptId?: string;
  deptName?: string;
}

/** Writes down an opinion that somebody has given aloud or on paper. */
export default definePage("/todo/addOpinion/bdPage.html", { title: "补登意见" }, (page) => {
  const { input, read } = makeTextArea("请填写意见", 150);
  const opened = {
    order: {} as OaPages["/todo/addOpinion/bdPage.html"],
    speaker: {} as Speaker,
    /** The groups of opinions into which it may go: names with their codes. Nothing while they aren't known. */
    types: undefined as [name: string, code: string][] | undefined,
    code: "",
    time: readNow(),
  };
  const [type, person, time] = [makeValue(), makeValue("请选择人员"), makeValue(opened.time)];

  // Sets the text and the code together, since only the code is sent and only the name is seen.
  const setType = ([name, code]: [string, string]) => {
    type.setValue(name);
    opened.code = code;
  };
  const setSpeaker = (speaker: Speaker) => {
    opened.speaker = speaker;
    person.setValue(speaker.userName);
  };
  const chooseType = () => {
    const { types } = opened;
    // Undefined means that the types couldn't be fetched, so the tap tries again. With a single
    // type, or none, there is nothing to choose and the tap does nothing.
    if (!types) return load();
    const options = types.map(([name]) => name);
    if (types.length > 1)
      chooseOne({ title: "意见类型", options, onChoose: (_, index) => setType(types[index]!) });
  };
  const chooseTime = () =>
    util.dateDialog.show({ dateMode: "datetime", displayFormat: "yyyy-MM-dd hh:mm" }, (chosen: string) => {
      opened.time = chosen;
      time.setValue(chosen);
    });

  // The first type is preselected. With an empty list the code becomes "", which `save` refuses.
  // The leader is asked for only after the types have come, so a failure there holds back both
  // until the retry.
  const load = () => {
    const { bean, type: kind } = opened.order;
    fetchTypes(bean, kind, (types) => {
      opened.types = types;
      setType(types[0] ?? ["无意见类型", ""]);
      if (kind !== "1") fetchLeader(setSpeaker);
    });
  };
  const save = () => {
    const { order, speaker, code: ideafieldType, time: ideaTime } = opened;
    const idea = read();
    // The first check that fails gives the message; if all pass, `missing` is false. A time equal
    // to the present minute is allowed.
    const missing =
      (!ideafieldType && "意见类型不能为空！") ||
      (!(speaker.userId && speaker.userName && speaker.deptId && speaker.deptName) && "人员不能为空!") ||
      (ideaTime > readNow() && "所选日期不能大于当前日期!") ||
      (!idea && "意见内容不能为空!");
    if (missing) diyAlert(missing);
    else sendOpinion(order.bean, { ...speaker, ideafieldType, idea, ideaTime });
  };

  fill(page, [
    column(
      { isScrolling: true, backgroundColor: color.paper },
      column({ padding: EDGE }, input),
      makeRow({ label: "意见类型：", end: type, isLink: true, onClick: chooseType }),
      line(),
      makeRow({
        label: "人       员：",
        end: person,
        isLink: true,
        // `opened.order` is read at the tap, as it's still empty while the page is being built.
        onClick: () => openOaPage("/todo/addOpinion/orgTree.html", { type: opened.order.type }),
      }),
      line(),
      makeRow({ label: "时       间：", end: time, isLink: true, onClick: chooseTime }),
    ),
    makeFoot(makeMainButton("保存意见", save)),
  ]);
  offerPhrases(input);
  keepDraft({ input });
  page.addEvent("onBack", (result: BackResult) => {
    // Coming back without a choice brings no `bean`, and the present speaker stays.
    if (!util.isJson(result) || !("bean" in result)) return;
    // All four fields are replaced together, so nothing of the former speaker is mixed in with the
    // new one.
    const { ownid: userId, ownname: userName, deptId, deptName } = result.bean;
    setSpeaker({ userId, userName, deptId, deptName });
  });
  return (order) => {
    opened.order = order;
    load();
  };
});

/** Written like a chosen time, so the two can be compared as texts. */
function readNow(): string {
  const now = new Date();
  // The padding is what makes comparing texts work: "09:07" sorts before "10:00", but "9:07" would
  // sort after it.
  const two = (part: number) => String(part).padStart(2, "0");
  const day = [now.getFullYear(), two(now.getMonth() + 1), two(now.getDate())].join("-");
  return `${day} ${two(now.getHours())}:${two(now.getMinutes())}`;
}

function fetchTypes(
  { filetypeid, docId }: DocDetail,
  kind: string,
  onTypes: (types: [string, string][]) => void,
) {
  const fields = {
    budengIdeaType: kind,
    flowTypeId: filetypeid,
    flowWriteId: docId,
    orgId: readOaUser()?.orgId,
  };
  const read = (answer: unknown) => {
    if (isFailure(answer)) return diyAlert(OA_SILENT);
    // The answer has names as keys and codes as values: {"A": 3} gives [["A", "3"]]. Anything that
    // isn't JSON counts as no types.
    onTypes(util.isJson(answer) ? Object.entries(answer).map(([name, code]) => [name, String(code)]) : []);
  };
  askOa("TARNOA_POST_ADDOPINION_OPINIONTYPE", fields, read);
}

/** The person's own leader is proposed. */
function fetchLeader(onLeader: (leader: Speaker) => void) {
  const user = readOaUser();
  // Without a `userId` nobody is proposed and the row keeps asking for a person.
  const read = (answer: Speaker) => answer.userId && onLeader(answer);
  askOa("TARNOA_POST_ADDOPINION_GETLEADER", { currUserId: user?.userID, orgId: user?.orgId }, read);
}

interface Opinion extends Speaker {
  ideafieldType: string;
  idea: string;
  ideaTime: string;
}

/**
 * `userId` and `deptId` belong to the speaker, while the `creUser` fields name the signed-in user;
 * mixing them up would credit the opinion to the wrong person.
 */
function sendOpinion({ recordid, state, filetypeid }: DocDetail, opinion: Opinion) {
  const user = readOaUser();
  const { deptId, deptName, userId, userName, ideafieldType, idea, ideaTime } = opinion;
  const fields = {
    deptId,
    deptName,
    userId,
    userName,
    ideafieldType,
    idea,
    ideaTime,
    gongwenId: recordid,
    gongwenType: state,
    flowTypeId: filetypeid,
    orgId: user?.orgId,
    creUserDeptId: user?.userDeptID,
    creUserId: user?.userID,
    creUserName: user?.userName,
  };
  // The page is left only on success; after a failure the entries are still there to be sent
  // again.
  const judge = (answer: unknown) => {
    if (isFailure(answer)) return diyAlert("保存失败");
    toast("补登意见成功");
    leavePage();
  };
  submitToOa("TARNOA_POST_ADDOPINION_SUBMIT", fields, judge);
}

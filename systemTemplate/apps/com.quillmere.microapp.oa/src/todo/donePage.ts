import { toast } from "#framework";
import { diyAlert } from "#library/looks/dialogs";
import { definePage } from "#library/page";
import { closePage } from "#library/pages";
import { readOaUser } from "#library/people/user";
import { refusalWords, submitToOa } from "#library/services/askOa";
import {
  circulate,
  isKind,
  showBody,
  showFlow,
  showHandling,
  showLeaderOpinions,
  showOpinions,
} from "../documents/commands.ts";
import { viewPage } from "../documents/viewPage.ts";
import type { Work } from "../documents/work.ts";

/** A document that a seal request names was perhaps never in this person's hands. */
const isOwn = ({ bean }: Work) => bean.from !== "GLGWList";

/** A document that the person has handled. */
export default definePage(
  "/todo/donePage.html",
  { title: "", hasWatermark: true },
  viewPage({
    view: "done",
    commands: [
      showBody("done"),
      circulate("done", (work) => isOwn(work) && isKind("sw", "fw", "qb", "cz", "dy")(work)),
      showLeaderOpinions("done"),
      showOpinions("done"),
      showFlow,
      { label: "收回", isOffered: (work) => isOwn(work) && !isKind("worknotice")(work), run: takeBack },
      showHandling,
    ],
  }),
);

/** Nobody has acted on it yet, so it comes back to the person's to-do list. */
function takeBack({ bean, detail }: Work) {
  const { recordid, state, filetypeid, tableName, idName } = detail;
  const user = readOaUser();
  const fields = {
    recordid,
    userid: user?.userID,
    state: state?.toLowerCase(),
    fileTypeId: filetypeid,
    orgId: user?.orgId,
    tableName,
    idName,
    flowReadId: bean.beanWriteId,
  };
  submitToOa("TARNOA_POST_TAKEBACK_METHOD", fields, (answer) => {
    if (answer !== "收回成功") return diyAlert(refusalWords(answer, "收回失败"));
    toast(answer);
    closePage<"/todo/donePage.html">({ needReload: 1 });
  });
}

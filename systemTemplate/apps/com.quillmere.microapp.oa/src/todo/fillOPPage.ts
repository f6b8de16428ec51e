/*
 * Edits the opinion on one document while the service keeps a temporary copy. Opening the page
 * stores the order and the parsed document in a shared object, then loads the kept opinion into
 * the draft behind a wait dialog. Both buttons save through the same function; one then leaves the
 * page, and the other goes on to handOn, which opens the route page or shows why it can't.
 */
import { toast } from "#framework";
import type { DocDetail } from "#library/documents/documents";
import { getTempIdea, saveTempIdea } from "#library/documents/tempIdeas";
import { makeMainButton, makeQuietButton, makeWordButton } from "#library/looks/buttons";
import { diyAlert } from "#library/looks/dialogs";
import { column, row } from "#library/looks/layout";
import { color, EDGE } from "#library/looks/look";
import { keepDraft, makeTextArea } from "#library/looks/textArea";
import { closeWaitDialog, showWaitDialog } from "#library/looks/waiting";
import type { OaPages } from "#library/oaPages";
import { definePage } from "#library/page";
import { leavePage, openOaPage, readJson } from "#library/pages";
import { saveNumber, tellIncomplete } from "../contracts/savingNumber.ts";
import { fileTypeWords } from "../documents/work.ts";
import { addPhrase } from "../opinions/commonPhrases.ts";
import { offerPhrases } from "../opinions/phraseDialog.ts";

type Order = OaPages["/todo/fillOPPage.html"];

/** Where the person writes their opinion on a document. Until the document is handed on, the service keeps it. */
export default definePage("/todo/fillOPPage.html", { title: "填写意见", hasWatermark: true }, (page) => {
  const opened = { order: {} as Order, document: {} as DocDetail };
  const { input, read } = makeTextArea("请填写意见");

  const load = () => {
    const { document } = opened;
    const isAwaited = showWaitDialog();
    getTempIdea({
      key: document.docId ?? "",
      bean: document,
      waitdoTemp: document.tempResult,
      words: { silent: "请求超时", failed: "加载失败" },
      onFailure: closeWaitDialog,
      onIdea(idea) {
        if (!isAwaited()) return;
        closeWaitDialog();
        // The same docId is the key of the request and of the draft, so the opinion and the draft
        // belong to one document.
        draft.open(document.docId ?? "", idea);
      },
    });
  };
  // The next step is passed in and runs only after the service has kept the opinion, so a failed
  // save neither leaves the page nor hands the document on. An empty opinion is stopped before the
  // request.
  const save = (goOn: () => void) => {
    const idea = read();
    if (!idea) return diyAlert("请填写意见");
    saveTempIdea(opened.document, idea, () => {
      // This comes before the next step, which may leave the page; by then the draft has to be
      // settled.
      draft.settle();
      goOn();
    });
  };
  const saveAndLeave = () =>
    save(() => {
      toast("保存成功");
      leavePage();
    });
  const draft = keepDraft({ input, save: saveAndLeave });

  page.add(
    column(
      { isScrolling: true, padding: EDGE, backgroundColor: color.paper },
      input,
      row(
        { marginTop: 16 },
        makeQuietButton("保存意见", saveAndLeave, { width: 112, marginRight: 8 }),
        makeMainButton("保存意见并提交办理", () => save(() => handOn(opened.order, opened.document))),
      ),
      makeWordButton("添加常用意见", () => (read() ? addPhrase(read()) : diyAlert("请填写意见")), {
        width: "100%",
        marginTop: 8,
      }),
    ),
  );
  offerPhrases(input);
  return (order) => {
    opened.order = order;
    opened.document = readJson(order.bean)!;
    // Loading reads the document from the shared object, so it must come after both assignments.
    load();
  };
});

/** Goes on to the next step, once nothing is missing any more. */
function handOn(order: Order, document: DocDetail) {
  const { bean, hj, routeName, wordType = "1", fromPage } = order;
  // A contract without hasWriteCode goes straight to the routes. With it, contractType "2" ends in
  // a message, while other types save their number first and open the routes as the follow-up.
  if (fromPage === "contract") {
    const { hasWriteCode, contractType, ContractData = {} } = order;
    const openRoutes = () => openOaPage("/todo/routePage.html", { bean, fromPage });
    if (!hasWriteCode) return openRoutes();
    return contractType === "2" ? tellIncomplete() : saveNumber(ContractData, openRoutes);
  }
  // A wordType that has words in the table stops here: the words are shown and no route page
  // opens. A missing wordType counts as "1".
  if (fileTypeWords[wordType]) return diyAlert(fileTypeWords[wordType]);
  const kind = document.tempResult ? ({ fromPage: "todoSeal" } as const) : {};
  openOaPage("/todo/routePage.html", { bean, hj, routeName, ...kind });
}

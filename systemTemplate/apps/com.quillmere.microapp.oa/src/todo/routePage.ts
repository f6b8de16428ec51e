import { makeFoot, makeMainButton } from "#library/looks/buttons";
import { ask, diyAlert } from "#library/looks/dialogs";
import { fill } from "#library/looks/layout";
import { makeSearchBox } from "#library/looks/searchBox";
import { definePage } from "#library/page";
import { readJson, tellPages } from "#library/pages";
import { failureWords } from "#library/services/requests";
import { finishWork } from "../documents/ending.ts";
import { commitElsewhere, shareOpinions } from "../documents/otherCompany.ts";
import { remindOfText } from "../documents/unsentText.ts";
import { makeChoiceList } from "../routing/choiceList.ts";
import { type Choice, findLeftOut, flowChoices, peopleChoices, stepChoices } from "../routing/choices.ts";
import { sendElsewhere } from "../routing/otherCompany.ts";
import type { RouteAnswer, RouteNode } from "../routing/routeReplies.ts";
import { fetchPeople, fetchRoutes, type RouteCase, submitRoute } from "../routing/routeRequests.ts";

const DOUBLE_TAP = 500;

/**
 * Hands a document on: first its next step is chosen, then who takes it. The service may settle either by itself, so
 * each of its answers leads to a choice or to the end.
 */
export default definePage("/todo/routePage.html", { title: "", hasWatermark: true }, (page) => {
  const list = makeChoiceList();
  const search = makeSearchBox({ onType: list.filter });
  search.panel.setDisplay(false);
  const state = { goOn: (_chosen: Choice[]) => {}, pressedAt: 0 };
  const press = () => {
    // The second half of a double tap would hand the document to proposed people whom nobody has seen yet.
    const isEcho = !list.isTouched() && Date.now() - state.pressedAt < DOUBLE_TAP;
    state.pressedAt = Date.now();
    if (isEcho) return;
    const chosen = list.getChosen();
    if (chosen.length > 0) state.goOn(chosen);
    else diyAlert("未选择任何选项");
  };
  fill(page, [search.panel, list.view, makeFoot(makeMainButton("确定", press))]);

  const handOn = (route: RouteCase) => {
    const { detail, routeName = "" } = route;
    /** The other company's flow, as long as the document hasn't been sent there. */
    const chosen: { flow?: Choice } = {};
    const failWith = (failure: string, retry: () => void) => (code?: string) => {
      const words = failureWords(code, failure);
      list.fail(words, retry);
      diyAlert(words);
    };
    const end = (words: string) => {
      commitElsewhere(detail);
      shareOpinions(detail);
      finishWork(words, detail.docId);
    };
    const sendAlone = (flow: Choice) =>
      sendElsewhere({ detail, flow, isBesides: false, onSent: () => end("发送成功") });
    /** What else is to be done may be tried again; the document still goes to the other company once. */
    const sendBefore = (goOn: () => void, onFailure?: (words: string) => void) => {
      const { flow } = chosen;
      if (!flow) return goOn();
      const onSent = () => {
        chosen.flow = undefined;
        goOn();
      };
      sendElsewhere({ detail, flow, isBesides: true, onSent, onFailure });
    };
    const loadPeople = (steps: string) => {
      const fail = failWith("提交失败", () => loadPeople(steps));
      fetchPeople(route, steps, show(fail), fail);
    };
    const show = (fail: () => void) => (answer: RouteAnswer) => {
      if (answer.kind === "steps") {
        const flows = routeName ? [flowChoices(routeName, answer.elsewhere)] : [];
        list.show([...stepChoices(answer.steps), ...flows.filter(({ choices }) => choices.length > 0)]);
        state.goOn = (choices) => {
          chosen.flow = choices.find(({ isElsewhere }) => isElsewhere);
          const steps = choices.filter((choice) => choice !== chosen.flow);
          if (steps.length > 0) loadPeople(steps.map(({ value }) => value).join(","));
          else sendAlone(chosen.flow!);
        };
      } else if (answer.kind === "fixedStep") loadPeople(answer.step);
      else if (answer.kind === "people") {
        const groups = peopleChoices(answer.nodes);
        list.show(groups);
        search.panel.setDisplay(answer.nodes.length === 1);
        const send = (people: Choice[]) =>
          sendBefore(() =>
            submitRoute(
              route,
              people,
              answer.tag,
              show(() => diyAlert("提交办理失败")),
              () => diyAlert("连接oa服务超时"),
            ),
          );
        state.goOn = (people) => {
          const leftOut = findLeftOut(groups).join("、");
          const content = `“${leftOut}”还没有选择办理人，是否继续提交办理?`;
          if (leftOut) ask({ content, sure: "确定", onSure: () => send(people) });
          else send(people);
        };
      } else if (answer.kind === "done") {
        const finish = () => end(describeEnd(answer.step));
        sendBefore(finish, (words) => diyAlert(words, finish));
      } else if (answer.kind === "nobody") {
        tellPages("documentRefused", null);
        diyAlert("没有找到合适的部门或人！", () => page.goBack());
      } else if (answer.kind === "otherCompany") {
        const flows = flowChoices(routeName, answer.elsewhere);
        const [only, another] = flows.choices;
        if (!another) only!.isChosen = true;
        list.show([flows]);
        state.goOn = ([flow]) => sendAlone(flow!);
        // There is nothing to choose; "确定" is for trying it again.
        if (!another) sendAlone(only!);
      } else fail();
    };
    const fail = failWith("获取失败", () => handOn(route));
    fetchRoutes(route, show(fail), fail);
  };

  return ({ bean, hj, ...order }) => {
    // Earlier pages hand over the word for a missing value.
    const urgency = hj === "undefined" ? "" : hj;
    const detail = readJson(bean)!;
    remindOfText(detail, {
      deed: "提交办理",
      onSure: () => handOn({ ...order, hj: urgency, detail }),
      onCancel: () => page.goBack(),
    });
  };
});

/** The service may leave out who has the document now. */
function describeEnd({ opName = "", receiveName }: RouteNode = {}) {
  const next = receiveName ? `\n下一办理人是${receiveName}` : "";
  return `${opName}操作成功${next}`;
}

import { Orv } from "#framework";
import { fill } from "#library/layout";
import { onTold } from "#library/pages";
import { hasUnifiedLogin } from "#library/user";
import { makeAppSection } from "./appSection.ts";
import { mainShell } from "./mainShell.ts";
import { makeMessageBox } from "./messageBox.ts";
import { makeOaSection } from "./oaSection.ts";
import { makeOaTiles } from "./oaTileList.ts";

/** The workbench: the OA app's functions, the user's own apps and the newest messages. */
export default function wkbTabPage() {
  const { page } = Orv;
  const shell = mainShell();
  const oa = makeOaSection();
  const apps = makeAppSection();
  const messages = makeMessageBox();
  const column = new Orv.Panel({
    layout: "VBox",
    width: "100%",
    height: "100%",
    overflow: "y",
    scrollBarStyle: "hidden",
    backgroundColor: "#F2F3F5",
    paddingLeft: 10,
    paddingRight: 10,
    paddingTop: 10,
    paddingBottom: 10,
  });
  for (const { panel } of [oa, apps]) panel.setMarginBottom(10);
  page.add(fill(column, [oa.panel, apps.panel, messages.panel]));

  page.addEvent("onLoad", () => {
    shell.initOAAppDivAll = oa.initOAAppDiv;
    shell.initNotificationList = messages.start;
    shell.loadNfData = messages.loadNfData;
    shell.loadNFHomeData = messages.loadNFHomeData;
    onTold("updateWorkBench", apps.refresh);
    onTold("updateTodoIcon", ({ flag }) => oa.showNewWork(flag === true));
    onTold("fromBindOA", () => {
      // The OA account that has just been bound brings its own rights.
      shell.appData = makeOaTiles();
      oa.initOAAppDiv();
    });
    oa.showNewWork(shell.hasNewWork);
    oa.initOAAppDiv();
    apps.refresh();
    // With an OA account the messages wait until this phone is registered for them.
    if (hasUnifiedLogin() || shell.isNotificationListAsked) messages.start();
  });
  page.render();
}

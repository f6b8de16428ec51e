import { Orv } from "#framework";
import { column } from "#library/looks/layout";
import { color } from "#library/looks/look";
import { onTold } from "#library/pages";
import { hasUnifiedLogin } from "#library/people/user";
import { mainShell } from "./mainShell.ts";
import { makeMessageBox } from "./messages/messageBox.ts";
import { makeAppSection } from "./workbench/appSection.ts";
import { makeOaSection } from "./workbench/oaSection.ts";
import { makeOaTiles } from "./workbench/oaTileList.ts";

/** The workbench: the OA app's functions, the user's own apps and the newest messages. */
export default function wkbTabPage() {
  const { page } = Orv;
  const shell = mainShell();
  const oa = makeOaSection();
  const apps = makeAppSection();
  const messages = makeMessageBox();
  const look = { isScrolling: true, padding: 12, backgroundColor: color.ground };
  page.add(column(look, oa.panel, apps.panel, messages.panel));

  page.addEvent("onLoad", () => {
    shell.initOAAppDivAll = oa.initOAAppDiv;
    shell.initNotificationList = messages.start;
    shell.loadNfData = messages.loadNfData;
    shell.loadNFHomeData = messages.loadNFHomeData;
    shell.endAppEditing = apps.endEditing;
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

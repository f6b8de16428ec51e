/*
 * Shows one store app with two tabs, its description and its comments, under a header whose single
 * button serves both. `show` switches the tabs and gives the button its words, while `act` decides
 * from the same state whether a tap comments, opens or installs. What changed for the workbench is
 * gathered in `state.result` and handed to the page below on leaving.
 */
import { Orv } from "#framework";
import { column, fill, picture, row, text } from "#library/looks/layout";
import { color, corner, EDGE, font } from "#library/looks/look";
import { onLeave } from "#library/looks/titleBar";
import { definePage } from "#library/page";
import { openPortalPage } from "#library/pages";
import { PORTAL_APP } from "#library/profile";
import { installWithProgress } from "./appInstall.ts";
import { makeCommentList } from "./commentList.ts";
import { DiyManager } from "./diyMgr.ts";
import { changeBy } from "./homeChange.ts";
import { openInstalledApp } from "./openStoreApp.ts";
import { makePill } from "./pill.ts";
import { makeStoreText } from "./storeText.ts";

const COMMENT = "写评论";
const ICON = 80;

/** One app of the store: what it does, what people say of it, and the way to install or open it. */
export default definePage("/appstore/appDetailsPage.html", { title: "" }, (page) => {
  const header = row({ padding: [12, EDGE], backgroundColor: color.paper });
  const body = column({ height: "-1" });
  page.setBackgroundColor(color.paper);
  fill(page, [header, body]);

  return (app) => {
    const state = { action: app.IOUBtn, result: app.isRefresh, isAbout: true, isCommenting: false };
    const about = makeStoreText(app);
    const comments = makeCommentList(app);

    const install = () => {
      // Read before the install starts, because the callback sets `state.action` to "打开" and the
      // difference between new and updated would be lost.
      const isNew = state.action === "安装";
      installWithProgress(app, () => {
        // Its user may have taken an app off the workbench that is only updated.
        if (isNew) DiyManager.insertTable(app.appId);
        state.result = changeBy(app.appId, state.result);
        state.action = "打开";
        // On the comment tab the button says 写评论 and must keep it; `show` puts the new action
        // there when the user returns to the description.
        if (state.isAbout) button.setWords(state.action);
      });
    };
    const comment = () => {
      // Tells the "onBack" handler that the next return comes from the comment editor and not from
      // an opened app.
      state.isCommenting = true;
      openPortalPage("/appstore/editCommentPage.html", app);
    };
    const act = () => {
      if (!state.isAbout) comment();
      else if (state.action === "打开") openInstalledApp(app);
      else install();
    };
    const button = makePill({ words: state.action, onClick: act, width: 72 });
    fill(header, [
      picture(app.icon, ICON, { cornerRadius: corner.card, loadErrorImg: "/images/app.png" }),
      column(
        { margin: [0, 12] },
        text(app.name, font.title),
        text(app.summary, { ...font.note, marginTop: 4 }),
      ),
      button.panel,
    ]);

    const show = (isAbout: boolean) => {
      // Set first, since `act` and a finishing install both look at it to know what the button
      // stands for.
      state.isAbout = isAbout;
      aboutTab.choose(isAbout);
      commentTab.choose(!isAbout);
      about.setDisplay(isAbout);
      comments.panel.setDisplay(!isAbout);
      button.setWords(isAbout ? state.action : COMMENT);
      if (!isAbout) comments.start();
    };
    const aboutTab = makePill({ words: "详情", onClick: () => show(true) });
    const commentTab = makePill({ words: "评论", onClick: () => show(false) });
    const tabs = row({ padding: [0, EDGE] }, aboutTab.panel, row({ width: 12 }), commentTab.panel);
    fill(body, [tabs, about, comments.panel]);
    // Has to follow the creation of both tabs, which `show` uses.
    show(true);

    // Without a known result an empty string is passed, which the list page doesn't take for a
    // change.
    onLeave(() => page.goBack({ params: state.result ?? "", animation: "slideright" }));
    page.addEvent("onBack", () => {
      // Coming back from an opened app, the portal becomes the current app again. Coming back from
      // the editor, the comments are fetched anew so that one just written appears.
      if (!state.isCommenting) return Orv.setCurrentAppId(PORTAL_APP);
      state.isCommenting = false;
      comments.reload();
    });
  };
});

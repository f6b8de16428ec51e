import { Orv, util } from "#framework";
import { reportModuleUse } from "#library/appstore/usageEvents";
import { type FetchAddress, makeWebEntry } from "#library/files/webEntry";
import { definePage } from "#library/page";
import { readLoginFields } from "#library/people/user";
import { AjaxUtil, failureWords } from "#library/services/requests";
import { getMailUrl } from "#library/services/servers";
import { openMailFile } from "./mailFiles.ts";

const FAILED = "加载失败";

/** The mail site tells whom it lets in, and by which address. */
const fetchAddress: FetchAddress = (onAddress, onFailure) => {
  const read = (reply: string) => {
    const answer = util.stringToJson(reply);
    const { enterUrl, msgText } = util.isJson(answer) ? answer : {};
    // Anything but a path would go on with the name of another host.
    if (String(enterUrl).startsWith("/")) onAddress(Orv.getClientConfig().MAILSERVER + enterUrl);
    else if (msgText) onFailure(String(msgText), true);
    else onFailure(FAILED);
  };
  const fail = (code?: string) => onFailure(failureWords(code, FAILED));
  AjaxUtil.submit(getMailUrl(), readLoginFields(), AjaxUtil.TYPE_GET, read, fail);
};

/** The person's mail, on the pages of the mail site. */
export default definePage("/email/emailPage.html", { title: "OA邮箱" }, (page) => {
  const site = makeWebEntry({
    fetchAddress,
    settings: { description: "邮箱", enableScale: true },
    prepare: (view) => view.answer("downMailFile", openMailFile),
  });
  page.add(site.panel);
  return () => {
    site.enter();
    reportModuleUse({
      appid: "com.quillmere.oa.microapp.email",
      appname: "邮箱",
      appdesc: "澜启通内邮箱功能",
    });
  };
});

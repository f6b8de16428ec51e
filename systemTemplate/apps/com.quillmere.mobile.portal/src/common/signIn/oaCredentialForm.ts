import { Orv, system, toast, util } from "#framework";
import { diyAlert } from "#library/looks/dialogs";
import { closeWaitDialog, stopWaiting } from "#library/looks/waiting";
import type { RememberedUser } from "#library/people/rememberedUsers";
import { AjaxUtil, failureWords } from "#library/services/requests";
import { methodUrl } from "#library/services/servers";
import { type Input, makeCodeButton, makeInputRow, makeNameRow, makePasswordRow } from "./inputRows.ts";
import { makeBackEndFinder, WRONG_INPUT, withoutBlanks } from "./oaBackEnd.ts";
import type { BackEnd, OaCredentials } from "./oaServerLookup.ts";

/** What is sent to prove an OA account, under the names of the sign-in request. */
export interface OaProof extends OaCredentials {
  messageCode: string;
  /** The organisation that the code service named, when the form is for signing in. */
  orgId?: string;
}

interface FormSettings {
  /** Tells that a code is on its way; the OA project's phone number follows. */
  codeSentWords: string;
  /** Makes the form one for signing in, not for binding an account. */
  isForSignIn?: boolean;
}

/** Eleven digits of a mobile phone, or an office number with its area code. */
const PHONE = /^(1\d{10}|0\d{2,3}-?\d{7,8})$/;

/** Says what is wrong with the first faulty field, and then leads there. The phone number comes first. */
function isComplete(phone: Input, others: Input[], readText = (input: Input) => String(input.getValue())) {
  const isPhone = PHONE.test(readText(phone));
  const faulty = isPhone ? others.find((input) => readText(input) === "") : phone;
  if (!faulty) return true;
  const words = isPhone ? "请填写完整信息" : "请输入正确的手机号码或电话号码";
  diyAlert(words, () => faulty.setRequestFocus());
  return false;
}

function fetchCode(credentials: OaCredentials, onSent: (orgId: string) => void) {
  const judge = (text: string) => {
    const reply = util.stringToJson(text);
    if (!reply) return stopWaiting("用户获取短信验证码失败！");
    if (reply.authMessage !== "SUCCESS") return stopWaiting(WRONG_INPUT);
    closeWaitDialog();
    onSent(reply.orgId ?? "");
  };
  const fail = (code?: string) => stopWaiting(failureWords(code, "验证码获取失败"));
  const url = methodUrl("TARNOA_POST_VERIFYCODE");
  AjaxUtil.submit(url, { ...credentials }, AjaxUtil.TYPE_POST, judge, fail);
}

/** Name, password, phone number and SMS code of an OA account, with all that happens before they are sent. */
export function makeOaCredentialForm({ codeSentWords, isForSignIn = false }: FormSettings) {
  const { demoAccountName, oaProjectPhone } = Orv.getClientConfig();
  const backEnd = makeBackEndFinder(isForSignIn ? demoAccountName : "");
  const organisation = { name: "", orgId: "" };

  const codeButton = makeCodeButton(askForCode);
  const name = makeNameRow("请输入用户名");
  const password = makePasswordRow("请输入密码");
  const phoneIcon = "/images/login/phone.png";
  const phone = makeInputRow(
    { emptyText: "请输入手机号码", icon: phoneIcon, inputType: "number" },
    codeButton.label,
  );
  const code = makeInputRow({
    emptyText: "请输入短信验证码",
    icon: "/images/login/code.png",
    isCode: true,
  });

  /** Blanks that came along with a copied text don't count here. */
  function askForCode() {
    const readText = (input: Input) => withoutBlanks(input.getValue());
    if (!isComplete(phone.input, [name.input, password.input], readText)) return;
    const [typedName, typedPassword, phoneNumber] = [name, password, phone].map(({ input }) =>
      readText(input),
    );
    const credentials = { name: typedName, password: typedPassword, phoneNumber };
    backEnd.find(credentials, () =>
      fetchCode(credentials, (orgId) => {
        codeButton.countDown();
        Object.assign(organisation, { name: credentials.name, orgId });
        toast(codeSentWords.replace("{phone}", oaProjectPhone));
      }),
    );
  }

  const read = (): OaProof => {
    const typed = name.input.getValue();
    const hasOrganisation = isForSignIn && organisation.orgId && organisation.name === withoutBlanks(typed);
    return {
      name: typed,
      password: password.input.getValue(),
      phoneNumber: phone.input.getValue(),
      messageCode: code.input.getValue(),
      ...(hasOrganisation ? { orgId: organisation.orgId } : {}),
    };
  };

  return {
    rows: [name, password, phone, code].map(({ row }) => row),
    nameInput: name.input,
    /** Fills the fields; a password that isn't given stays as it is. */
    fill(user: Omit<RememberedUser, "password"> & { password?: string }) {
      name.input.setValue(user.username);
      if (user.password !== undefined) password.input.setValue(user.password);
      phone.input.setValue(user.phone);
      code.input.setValue(user.checkcode);
    },
    /** Checks what was typed, finds the back end and hands the fields on, with the wait layer open. */
    submit(send: (proof: OaProof, backEnd: BackEnd | "") => void) {
      system.hideKeyboard();
      if (!isComplete(phone.input, [name.input, password.input, code.input])) return;
      const proof = read();
      backEnd.find({ ...proof }, () => send(proof, backEnd.current()));
    },
    /** The next submission looks the account up again. */
    forgetBackEnd: backEnd.forget,
  };
}

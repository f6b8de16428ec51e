import type { ChangingKey, ReadingKey } from "#library/services/endpoints";
import { handInForm, makeForm, type SealForm, useForm } from "./forms.ts";

/** All that is special about one kind of seal request. */
interface SealKind {
  form: SealForm;
  /** Its lists of files, with what stands above them. */
  files: Record<string, string>;
  detail: ReadingKey;
  /** Ends the request and tells the system of electronic seals. */
  finishAndSend: ChangingKey;
  finish: ChangingKey;
  cancel: ChangingKey;
  /** What is asked before it's ended and sent. */
  question: string;
}

export const sealKinds: Record<string, SealKind> = {
  USE: {
    form: useForm,
    files: { accAffixInfo: "用印依据文件：", affixInfo: "用印材料：" },
    detail: "TARNOA_POST_STAMPUSEEDITVIEW",
    finishAndSend: "TARNOA_POST_STAMPUSECUWDOSENDOUT",
    finish: "TARNOA_POST_STAMPUSECUWDONOSENDOUT",
    cancel: "TARNOA_POST_STAMPUSECANCEL",
    question: "办结后请当天到办公室用印，是否办结？",
  },
  MAKE: {
    form: makeForm,
    files: { affixInfo: "依据文件：", stampAffixInfo: "印模：", stampEnableAffixInfo: "启用文件：" },
    detail: "TARNOA_POST_STAMPMAKEEDITVIEW",
    finishAndSend: "TARNOA_POST_STAMPMAKECUWDOSENDOUT",
    finish: "TARNOA_POST_STAMPMAKECUWDONOSENDOUT",
    cancel: "TARNOA_POST_STAMPMAKECANCEL",
    question: "您确定要办结吗？",
  },
  DESTROY: {
    form: handInForm,
    files: { accDelAffixInfo: "依据文件：" },
    detail: "TARNOA_POST_STAMPDESTROYEDITVIEW",
    finishAndSend: "TARNOA_POST_STAMPDESTROYCUWDOSENDOUT",
    finish: "TARNOA_POST_STAMPDESTROYCUWDONOSENDOUT",
    cancel: "TARNOA_POST_STAMPDESTROYCANCEL",
    question: "确保系统中申请此印章的用印事项已全部办理完毕，再办结发送！",
  },
};

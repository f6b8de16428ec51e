import { failed, type NativeObject } from "../bridge/native.ts";

type Ability = (this: NativeObject) => unknown;

/** What no page asks of this phone. It answers as a phone without the ability: on the id of the failure. */
const answers: Record<string, [eventId?: string, ...values: unknown[]]> = {
  screenShot: ["screenShotFailure"],
  openFlash: [],
  closeFlash: [],
  startOCR: ["onOCRBySpaceFailureFn"],
  record2String: ["onRecognizeRecord", ""],
  getAddress: [],
  zipFile: ["zipFileResult", false],
  unzipFile: ["unzipFileResult", false],
  openFile: ["onChooseFileFailureFn"],
  hasClientCertFile: [],
  installClientCert: [],
};

export const missingAbilities: Record<string, Ability> = Object.fromEntries(
  Object.entries(answers).map(([method, [eventId, ...values]]) => [
    method,
    function (this: NativeObject) {
      if (eventId) this.page.deliver(eventId, values);
      return failed("not available");
    },
  ]),
);

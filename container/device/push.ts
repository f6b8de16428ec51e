/*
 * Gives page code the push token built from the phone's stored number, either as the return value
 * or, for the asynchronous call, as an event.
 */
import { succeeded } from "../bridge/native.ts";
import { abilities } from "./abilities.ts";
import { Identity } from "./identity.ts";

/** Under which address pushed messages find this phone. */
export const pushAddress = abilities({
  getMessageToken() {
    return succeeded(this.phone.part(Identity).pushToken);
  },
  getMessageTokenAsyn() {
    this.page.deliver("getMessageTokenSuccess", [this.phone.part(Identity).pushToken]);
  },
  pushInitAndroid: () => succeeded(),
});

/*
 * Gathers the page's named values in the shared `formKeyValue` list and posts them as JSON through
 * a new `Ajax` for each submit.
 */
import { Component, type Settings } from "../core/component.ts";
import { formKeyValue, page } from "../core/context.ts";
import { Ajax } from "../services/ajax.ts";

type Submit = Parameters<Ajax["submit"]>;

/** Posts the values of all named widgets of the page. */
export class Form extends Component {
  declare action?: string;
  declare ajax?: Ajax;

  override init(settings: Settings) {
    super.init(settings);
    this.construct({ type: "baseui", model: "NativeForm" });
  }
  setAction(address: string) {
    this.action = address;
  }
  submit(onSuccess?: Submit[0], onFailure?: Submit[1]) {
    // Emptied in place because the list is shared; otherwise a second submit would carry the first
    // one's values too.
    formKeyValue.length = 0;
    page.getKeyValueByName();
    this.ajax = new Ajax();
    this.ajax.addParams(JSON.stringify(formKeyValue));
    this.ajax.setAction(this.action ?? "");
    this.ajax.submit(onSuccess, onFailure);
  }
}

import { perPage } from "../core/context.ts";
import { formatDate, readDate } from "../core/dates.ts";
import type { Handler } from "../core/events.ts";
import { type DateMode, type DateSettings, patternOf } from "../widgets/datePicker.ts";
import { DateDialog } from "../widgets/dates.ts";

const shared = perPage((): { dialog?: DateDialog; mode?: DateMode } => ({}));

/** A page's one picker for dates and times. The first use decides which of them it asks for. */
export const dateDialog = {
  show(data: DateSettings, ok?: Handler) {
    const state = shared();
    if (state.dialog) {
      const date = data.value ? readDate(data.value) : new Date();
      state.dialog.dateView.setValue(formatDate(date, patternOf(state.mode)));
    } else {
      state.mode = data.dateMode;
      state.dialog = new DateDialog(data);
    }
    state.dialog.addEvent("onOkClick", ok);
    state.dialog.show();
  },
};

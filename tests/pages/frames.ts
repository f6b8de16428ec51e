import { bars } from "./bars.ts";
import { dialogs } from "./dialogs.ts";
import { extras } from "./extras.ts";
import { slides } from "./slides.ts";
import { showWidgets } from "./widgets.ts";

/** What frames other widgets: bars, pagers, drawers and dialogs. */
export default () => showWidgets({ bars, slides, dialogs, extras });

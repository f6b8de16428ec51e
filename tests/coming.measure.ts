import { test } from "vitest";

// What waits for its page. Measured beside it, as in `main/mainPage.measure.ts` of the portal, it leaves this list.
test.todo("opening the to-do page of a long document");

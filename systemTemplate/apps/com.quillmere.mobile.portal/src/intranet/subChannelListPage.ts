import { defineSubListPage } from "./lists/subLists.ts";

/** The whole of a list of which its channel shows only the newest items. */
export default defineSubListPage("/intranet/subChannelListPage.html");

import { makeMainButton } from "#library/looks/buttons";
import { column } from "#library/looks/layout";
import { EDGE } from "#library/looks/look";
import { definePage } from "#library/page";
import { openOaPage } from "#library/pages";

/** Where the OA app begins when it's opened by itself. */
export default definePage("/index.html", { title: "首页" }, (page) => {
  page.add(
    column(
      { padding: EDGE },
      makeMainButton("进入待办", () => openOaPage("/todo/todoMainPage.html")),
    ),
  );
});

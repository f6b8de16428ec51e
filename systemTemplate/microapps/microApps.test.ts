import { expect, test, vi } from "vitest";
import { createServices } from "#demo/index";
import { startPhone } from "#tests/phone";
import canteen from "./com.quillmere.microapp.canteen/src/index.ts";
import meeting from "./com.quillmere.microapp.meeting/src/index.ts";

test.each([
  ["菜单加载失败，点击重试", "周一", canteen],
  ["加载失败，点击重试", /层 · \d+人/, meeting],
])("an answer that is no list says %s, and a tap tries again", async (words, content, page) => {
  const standIn = createServices();
  // One is JSON without a list, the other no JSON at all. The first tap uses up the second reply,
  // so the retry note has to work twice.
  const replies = ["null", "<html>维护中</html>"];
  const fetch = async (request: Request) =>
    request.url.includes("/micro/microapp/") && replies.length > 0
      ? new Response(replies.shift())
      : standIn.fetch(request);
  const services = { ...standIn, fetch };
  const person = await startPhone({ services, page: "/t.html", pages: { "/t.html": page } });
  await person.taps(words);
  await vi.waitFor(() => expect(replies).toEqual([]));
  await person.misses("正在加载中...");
  await person.taps(words);
  await person.sees(content);
  await person.misses("正在加载中...");
});

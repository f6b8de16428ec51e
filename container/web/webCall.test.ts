/*
 * Checks which texts readCall takes as a call and which values it reads from them.
 */
import { expect, test } from "vitest";
import { readCall } from "./webCall.ts";

// The refused ones hold a key without quotes, a bare expression, two calls in a row and an
// assignment. The two calls do match the pattern as one, but what lies between the outer brackets
// isn't JSON.
test.each<[string, unknown]>([
  ["renderPie('{\"a\":1}')", { name: "renderPie", values: ['{"a":1}'] }],
  ['$M.page.goTo("/a.html",{"id":[1]});', { name: "$M.page.goTo", values: ["/a.html", { id: [1] }] }],
  [
    String.raw`down('https://a/b?c=(1)','O\'Neil "x" \\"', 'pdf')`,
    { name: "down", values: ["https://a/b?c=(1)", `O'Neil "x" \\"`, "pdf"] },
  ],
  ["refresh()", { name: "refresh", values: [] }],
  ['$M.page.goTo("/a.html",{id:1})', undefined],
  ["alert(document.cookie)", undefined],
  ["a('x');b('y')", undefined],
  ["document.body.oncopy = null", undefined],
])("%s", (text, call) => {
  expect(readCall(text)).toEqual(call);
});

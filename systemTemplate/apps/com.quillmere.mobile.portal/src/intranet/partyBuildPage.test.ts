/*
 * Compares whole rows of the party channel, words and pictures together, for three looks: a
 * picture above the news, a mark without a picture, and a picture with summary and date.
 */
import { expect, test } from "vitest";
import { startSignedIn } from "#tests/signedIn";

test("rows tell who has published them; pictures stand above the news, but give way to marks elsewhere", async () => {
  const person = await startSignedIn({ as: "uam01" });
  await person.taps("更多党建工作");
  await person.sees("党员先锋");
  const readRow = async (title: string) => {
    const words = await person.sees(title);
    const row = words.closest(".slab > *")!;
    const pictures = [...row.querySelectorAll("img")].map(
      ({ srcset }) => /[\w-]+\.(jpg|png)/.exec(srcset)?.[0],
    );
    // Leaves what the row says besides its title, with the day made neutral, followed by the bare
    // file names of its pictures. Polling reads the row anew until these are there.
    return [row.textContent!.replace(title, "").replace(/\d{4}-\d\d-\d\d/, "(日期)"), ...pictures];
  };
  await expect.poll(() => readRow("集团党组理论学习中心组举行集体学习")).toEqual(["集团本部", "201.jpg"]);
  await person.taps("精神文明");
  await expect.poll(() => readRow("志愿服务队累计服务时长突破十万小时")).toEqual(["集团本部", "new.png"]);
  const summary = "三十支队伍同场展示，年龄最大的队员五十九岁。";
  await expect
    .poll(() => readRow("工间操比赛：八分钟里的默契"))
    .toEqual([`${summary}集团本部(日期)`, "224.jpg"]);
});

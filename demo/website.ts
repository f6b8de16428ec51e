import { Hono } from "hono";
import { html } from "hono/html";

const articles = [
  {
    title: "集团召开年中工作会议",
    text: "会议总结上半年经营情况，部署下半年重点任务，要求各单位稳中求进，做好安全生产与客户服务。",
  },
  {
    title: "澄远保险上线线上理赔服务",
    text: "客户在手机上提交材料即可办理理赔，小额案件当天完成。",
  },
  {
    title: "汀禾银行乡村网点升级完成",
    text: "一百二十个乡村网点完成设备更新，老年客户可以使用大字版自助终端。",
  },
];

const SITE = "澄岭集团";

/** A plain page of a web site, below the name of the site. */
export const sitePage = (site: string, title: string, body: unknown) => html`<!doctype html>
  <html lang="zh-CN">
    <head>
      <meta charset="utf-8" />
      <meta name="viewport" content="width=device-width, initial-scale=1" />
      <title>${title}</title>
      <style>
        body { margin: 0; color: #333; line-height: 1.7; }
        header { padding: 18px 16px; background: #f2f7f5; color: #0c8760; font-size: 20px; }
        main { padding: 4px 16px; }
        a { display: block; padding: 14px 0; border-bottom: 1px solid #eee; color: inherit; text-decoration: none; }
        h1 { font-size: 20px; }
        button { padding: 8px 24px; border: 1px solid #bbb; border-radius: 8px; background: #fff; color: #0c8760; font: inherit; }
      </style>
    </head>
    <body>
      <header>${site}</header>
      <main>${body}</main>
    </body>
  </html>`;

/** The organisation's public web site. */
export function website() {
  const site = new Hono();
  site.get("/", (c) => {
    const links = articles.map(({ title }, index) => html`<a href="/services/website/${index}">${title}</a>`);
    return c.html(sitePage(SITE, SITE, links));
  });
  site.get("/:index{[0-9]+}", (c) => {
    const article = articles[Number(c.req.param("index"))];
    if (!article) return c.notFound();
    return c.html(sitePage(SITE, article.title, html`<h1>${article.title}</h1><p>${article.text}</p>`));
  });
  return site;
}

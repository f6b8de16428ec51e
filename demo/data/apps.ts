import { webApps } from "./webApps.ts";

/** An app of the store. Its package comes from the build, see AppPackages in appStore.ts. */
export interface StoreApp {
  /** The store's key of the app; comments are kept under it. */
  id: string;
  appId: string;
  name: string;
  /** "1" Android client, "2" iOS client, "3" micro-app, "4" web app. */
  type: "1" | "2" | "3" | "4";
  ver: string;
  summary: string;
  desc: string;
  developer: string;
  releaseDate: string;
  appSize: string;
  updateLog: string;
  /** "1" required, "2" optional, anything else at once and without a question. */
  updateType: string;
}

export const apps: StoreApp[] = [
  {
    id: "app1",
    appId: "com.quillmere.microapp.canteen",
    name: "食堂菜单",
    type: "3",
    ver: "1.0.0",
    summary: "查看本周菜单",
    desc: "每天更新集团食堂的早、中、晚餐菜单。",
    developer: "集团办公室",
    releaseDate: "2024-04-08T09:00:00",
    appSize: "20KB",
    updateLog: "首次发布",
    updateType: "2",
  },
  {
    id: "app2",
    appId: "com.quillmere.microapp.meeting",
    name: "会议室",
    type: "3",
    ver: "1.0.0",
    summary: "查看会议室占用情况",
    desc: "按楼层查看今天各会议室的占用时间。",
    developer: "信息科技部",
    releaseDate: "2024-04-15T09:00:00",
    appSize: "20KB",
    updateLog: "首次发布",
    updateType: "2",
  },
  ...webApps.map(
    ({ name, title, summary, description, developer }, index): StoreApp => ({
      id: `app${index + 3}`,
      appId: `com.quillmere.webapp.${name}`,
      name: title,
      type: "4",
      ver: "1.0.0",
      summary,
      desc: description,
      developer,
      releaseDate: "2024-04-22T09:00:00",
      appSize: "0KB",
      updateLog: "首次发布",
      updateType: "2",
    }),
  ),
];

/** What the service calls the kinds of literature, and their names. */
export const literaryKinds = {
  NOVEL_LITERATURE: "小说",
  PROSE_LITERATURE: "散文",
  DRAMA_LITERATURE: "戏剧",
  POETRY_LITERATURE: "诗歌",
  OTHER_LITERATURE: "其它",
};

export const photoKinds = {
  FIGURE_PHOTO: "人物摄影",
  SCENERY_PHOTO: "风光摄影",
  DOCUMENTARY_PHOTO: "纪实摄影",
  NEWS_PHOTO: "新闻摄影",
  FLOWERS_PHOTO: "花卉摄影",
  OTHER_PHOTO: "其它摄影",
};

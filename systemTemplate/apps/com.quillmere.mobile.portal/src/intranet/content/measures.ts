/** The columns of an article; its pictures are a little narrower, or fill the page from edge to edge. */
export const ARTICLE_WIDTH = 330;
export const PICTURE_WIDTH = 320;
export const PAGE_WIDTH = 360;

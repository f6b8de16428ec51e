import { isInGroup } from "./messageGroups.ts";
import { fetchMessages, type MessageRow, makeRowMaker } from "./messageRows.ts";

const PAGE_SIZE = 80;

interface FeedAnswers {
  /** `isEnd` when the page had no messages at all; it may also have had none of the group. */
  onRows: (isEnd: boolean) => void;
  onFailure: (code?: string) => void;
}

export type MessageFeed = ReturnType<typeof makeMessageFeed>;

/** The messages of a group, or with words to search for those that have them. They come page by page. */
export function makeMessageFeed(group: string, querymsg?: string) {
  const { convertItem, resetLooks } = makeRowMaker();
  const feed = {
    rows: [] as MessageRow[],
    /** The last page that has come: one that has failed is asked for again. */
    page: 0,
    loads: 0,
  };
  const load = (pageindex: number, pagesize: number, { onRows, onFailure }: FeedAnswers) => {
    feed.loads += 1;
    const { loads } = feed;
    const isCurrent = () => loads === feed.loads;
    fetchMessages(
      { pageindex, pagesize, querymsg },
      (messages) => {
        if (!isCurrent()) return;
        if (pageindex === 1) {
          resetLooks();
          feed.rows = [];
        }
        if (messages.length > 0)
          feed.page = pageindex === 1 ? Math.ceil(messages.length / PAGE_SIZE) : pageindex;
        // The service pages over the messages of all groups.
        const mine = messages.filter((message) => isInGroup(message, group));
        feed.rows = [...feed.rows, ...mine.map(convertItem)];
        onRows(messages.length === 0);
      },
      (code) => isCurrent() && onFailure(code),
    );
  };
  return {
    getRows: () => feed.rows,
    /** Loads as many messages as there are already, so whoever reads an older one stays where they are. */
    reload: (answers: FeedAnswers) => load(1, Math.max(1, feed.page) * PAGE_SIZE, answers),
    loadNext: (answers: FeedAnswers) => load(feed.page + 1, PAGE_SIZE, answers),
    drop(id: string) {
      feed.rows = feed.rows.filter(({ r_id }) => r_id !== id);
    },
  };
}

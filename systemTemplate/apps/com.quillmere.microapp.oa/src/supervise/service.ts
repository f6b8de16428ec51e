import { util } from "#framework";
import type { FoundPage } from "#library/lists/pagedList";
import { readCompanyFlag, readOaUser } from "#library/people/user";
import { askOa, isFailure, recordsOf, submitToOa } from "#library/services/askOa";
import type { ChangingKey, ReadingKey } from "#library/services/endpoints";
import { AjaxUtil, type OnFailure, type RequestData } from "#library/services/requests";
import { methodUrl } from "#library/services/servers";

type Ask<Key> = (
  operation: Key,
  fields: RequestData,
  onAnswer: (answer: any) => void,
  onFailure: OnFailure,
) => void;

/** While it isn't known on which back end the account lives, nothing goes out: the other one might get it. */
const withBackEnd =
  <Key>(ask: Ask<Key>): Ask<Key> =>
  (operation, fields, onAnswer, onFailure) => {
    if (["1", "2"].includes(String(readCompanyFlag()))) ask(operation, fields, onAnswer, onFailure);
    else onFailure();
  };

/** Asks for a whole page, which waits. */
export const askSupervision = withBackEnd<ReadingKey>(askOa);

/** Sends what must not happen twice. */
export const submitSupervision = withBackEnd<ChangingKey>(submitToOa);

/** Asks for a part of a page, which can be used meanwhile. */
export const fetchSupervision = withBackEnd<ReadingKey>((operation, fields, onAnswer, onFailure) => {
  const read = (reply: string) => {
    const answer = util.stringToJson(reply);
    if (util.isJson(answer) && !isFailure(answer)) onAnswer(answer);
    else onFailure("-1", "no record");
  };
  AjaxUtil.submit(methodUrl(operation), fields, AjaxUtil.TYPE_POST, read, onFailure);
});

/** A page of a list. Nobody tells how many there are. */
export function fetchItems<Row>(
  operation: ReadingKey,
  fields: RequestData,
  onPage: (page: FoundPage<Row>) => void,
  onFailure: OnFailure,
) {
  const read = ({ result }: Record<string, any>) => {
    const rows = recordsOf(result?.content) as Row[];
    onPage({ rows, hasMore: rows.length > 0 && "perhaps" });
  };
  fetchSupervision(operation, fields, read, onFailure);
}

export const readUserId = () => readOaUser()?.userID;
export const readOrgId = () => readOaUser()?.orgId;

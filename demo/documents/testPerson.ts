import { colleagueOf } from "../data/people.ts";
import { createClient } from "../testClient.ts";

export type Fields = Record<string, string>;

/** A member of staff at work, whose requests have the fields that the client sends. */
export async function startWork(name: string, client = createClient()) {
  const { phone, oa } = client.services.memory.accounts.find((account) => account.name === name)!;
  const token = await client.signIn(name, phone);
  const userId = oa[0]!;
  const depId = colleagueOf(userId)!.departments[0]!;
  const pathOf = (operation: string) => `/gateway/oa/api/${operation.split("!")[0]}/${operation}.action`;
  const post = (operation: string, fields: Fields) => client.post(pathOf(operation), fields);

  /** All rows of one of the person's lists. */
  async function list(operation = "waitdo!getNewWaitdoList", whose: Fields = { token, encryption: "1" }) {
    const page = { pageNo: "1", tempResult: "1", searchvalue: "", ...whose, pageSize: "90" };
    const reply = await post(operation, page);
    return (reply === "1" ? [] : JSON.parse(reply.result.content)) as Fields[];
  }

  const titles = async (operation?: string) => (await list(operation)).map((row) => row.beanTitle!);

  /** The detail of a document, by its row or by its title in the to-do list. */
  async function detail(row: Fields | string, operation = "waitdo!getDetail") {
    const known = typeof row === "string" ? (await list()).find((one) => one.beanTitle === row)! : row;
    const { beanId: id, beanState: temp, beanWriteId: writeId } = known as Record<string, string>;
    return post(operation, { id: id!, temp: temp!, writeId: writeId!, userId, orgId: "10", deptId: depId });
  }

  /** What the requests of a route have in common. */
  function routeFields(document: Fields, idea = "", hj = ""): Fields {
    const { filetypeid, title, recordid, docId, subflag, scheduledTime, startPeriod } = document;
    const { tableName, idName, kaoheTable } = document;
    const who = { depId, userId, workitemid: docId, subflag, idea, hj };
    const carried = { scheduledTime, startPeriod, tableName, idName, kaoheTable };
    return { filetypeid, title, recordid, ...who, ...carried } as Fields;
  }

  const askRoute = (document: Fields, idea = "") =>
    post("flow!getSelectRoute", {
      ...routeFields(document, idea),
      flag: document.flag!,
      writeId: document.docId!,
    });

  const askPeople = async (document: Fields, routeId: string) => {
    const reply = await post("flow!getSelectPeople", {
      ...routeFields(document),
      flag: "selectdept",
      routeId,
    });
    return JSON.parse(reply.json);
  };

  /** Sends the document on with the lists of the people who were chosen. */
  const sendOn = (document: Fields, chosen: Fields, idea = "") =>
    post("flow!createWrite", {
      isMuch: "0",
      ...routeFields(document, idea),
      orgId: "10",
      flag: "flowinstance",
      routeId: "0",
      sub: "",
      selectuserlist: "",
      selectdeptlist: "",
      subflowlist: "",
      subflowdeptlist: "",
      ...chosen,
      state: "userlist",
      tbType: document.tbType!,
    });

  return { client, userId, post, pathOf, list, titles, detail, askRoute, askPeople, sendOn };
}

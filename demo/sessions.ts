import type { Account } from "./data/accounts.ts";
import type { OaServer } from "./data/departments.ts";
import { colleagueOf, serverOf } from "./data/people.ts";
import { type Memory, nextId, type OaSession } from "./memory.ts";
import { answerInstead } from "./requests.ts";

/** The reply to a session that has ended; the client sends the person back to the sign-in page. */
export const sessionChanged = { code: "9999", msg: "登录状态发生变化", result: "" };

/** An OA account has one session: a new sign-in replaces the former one. */
export function openOaSession(memory: Memory, token: string, account: Account, userId: string) {
  for (const [known, session] of memory.oaSessions) {
    if (session.userId === userId && known !== token) session.replaced = true;
  }
  memory.oaSessions.set(token, { account, userId, replaced: false });
}

export function findOaSession(memory: Memory, token: string, server: OaServer): OaSession | undefined {
  const session = memory.oaSessions.get(token);
  const colleague = colleagueOf(session?.userId ?? "");
  return session && !session.replaced && colleague && serverOf(colleague) === server ? session : undefined;
}

/** The id of the OA user who sent the login token, for the operations that ask for one. */
export function requireOaUser(memory: Memory, token: string, server: OaServer): string {
  return findOaSession(memory, token, server)?.userId ?? answerInstead(sessionChanged);
}

export function issueTicket(memory: Memory, account: Account): string {
  const ticket = nextId(memory, "t");
  memory.tickets.set(ticket, account);
  return ticket;
}

/** A ticket opens one door once. */
export function useTicket(memory: Memory, ticket: string): Account | undefined {
  const account = memory.tickets.get(ticket);
  memory.tickets.delete(ticket);
  return account;
}

import type { Account, UnifiedAccount } from "./data/accounts.ts";
import { colleagues } from "./data/people.ts";
import type { Memory } from "./memory.ts";

export type WithUnified = Account & { unified: UnifiedAccount };

const hasUnified = (account: Account): account is WithUnified => account.unified !== undefined;

/** By any of the names that the sign-in page offers: account, phone number, employee number or identity number. */
export function findUnified(memory: Memory, name: string): WithUnified | undefined {
  return memory.accounts.filter(hasUnified).find((account) => {
    const { id } = account.unified;
    return name !== "" && [account.name, account.phone, `E${id}`, `P${id}`].includes(name);
  });
}

export function findByUid(memory: Memory, uid: string): WithUnified | undefined {
  if (!memory.unifiedSessions.has(uid)) return undefined;
  return memory.accounts.filter(hasUnified).find((account) => account.unified.uid === uid);
}

/** The unified account of a person: their own, or the one to which their OA account is bound. */
export function unifiedAccountOf(memory: Memory, account: Account | undefined): WithUnified | undefined {
  if (!account || hasUnified(account)) return account;
  return memory.accounts.filter(hasUnified).find((known) => known.oa.some((id) => account.oa.includes(id)));
}

export const primaryInfo = ({ name, phone, unified }: WithUnified) => ({
  uid: unified.uid,
  pracctId: unified.id,
  pracct: name,
  empName: unified.personName,
  empCode: `E${unified.id}`,
  instCode: "I01",
  instName: "集团本部",
  mobile: phone,
  id: `P${unified.id}`,
  email: colleagues.find(({ mobile }) => mobile === phone)?.mail ?? `${name}@example.com`,
});

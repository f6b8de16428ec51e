import type { DocDetail } from "#library/documents/documents";
import { ask } from "#library/looks/dialogs";
import { isChanged, readCopy } from "./editedCopies.ts";

const isUnsent = (fileListId?: string) => {
  const copy = fileListId && readCopy(fileListId);
  return Boolean(copy && isChanged(copy));
};

/** Who has let a document go can't hand in their changes of its text any more, so they are reminded of them before. */
export function remindOfText(
  { fileListId, tbFileListId }: DocDetail,
  { deed, onSure, onCancel }: { deed: string; onSure: () => void; onCancel?: () => void },
) {
  if (!isUnsent(fileListId) && !isUnsent(tbFileListId)) return onSure();
  const content = `您对正文的修改还没有提交，可点击“编辑正文”提交。是否继续${deed}？`;
  ask({ content, sure: deed, onSure, onCancel });
}

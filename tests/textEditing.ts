/** Writes other words into the paragraph of an open document that has these, as a keyboard does. */
export function exchangeWords(former: string, next: string) {
  const { shadowRoot } = document.querySelector(".document")!;
  const paragraphs = [...shadowRoot!.querySelectorAll<HTMLElement>("p[contenteditable]")];
  const paragraph = paragraphs.find(({ textContent }) => textContent.includes(former))!;
  const walker = document.createTreeWalker(paragraph, NodeFilter.SHOW_TEXT);
  while (!walker.nextNode()!.textContent!.includes(former));
  const { currentNode } = walker;
  currentNode.textContent = currentNode.textContent!.replace(former, next);
  paragraph.dispatchEvent(new InputEvent("input", { bubbles: true }));
}

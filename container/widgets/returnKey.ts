const seen = { visibilityProperty: true };

/** What matches in the field's own page or dialog, from the field on. */
function after<T extends HTMLElement>(field: HTMLElement, selector: string): T[] {
  const found = field.closest(".layer, .page")?.querySelectorAll<T>(selector) ?? [];
  return [...found].filter(
    (element) =>
      field.compareDocumentPosition(element) & Node.DOCUMENT_POSITION_FOLLOWING &&
      element.checkVisibility(seen) &&
      !element.closest("[inert]"),
  );
}

/** The field that the return key leads to; none when this is the last one. */
export const nextField = (field: HTMLElement) =>
  after<HTMLInputElement>(field, ".input").find(({ readOnly }) => !readOnly);

/** Goes on to the next field; after the last one the keyboard leaves, and the main button is pressed if there is one. */
export function goOn(field: HTMLElement) {
  const next = nextField(field);
  if (next) return next.focus();
  field.blur();
  after(field, ".main-button")[0]?.click();
}

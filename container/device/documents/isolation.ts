const LOADING = /^(href|src|srcset|poster|background|action|xlink:href)$/i;

/** Keeps what comes from outside from running code and from asking other servers for anything. */
export function isolate(root: ParentNode) {
  for (const style of root.querySelectorAll("style")) style.textContent = withoutAddresses(style.textContent);
  for (const part of root.querySelectorAll("*")) {
    for (const attribute of [...part.attributes]) {
      const { name, value } = attribute;
      const isLoading = LOADING.test(name);
      if (isLoading && value.startsWith("data:image/")) continue;
      if (isLoading || name.startsWith("on")) part.removeAttributeNode(attribute);
      else if (value.includes("(")) attribute.value = withoutAddresses(value);
    }
  }
}

/** Letters may be written as their numbers: "u\72l(" loads a picture, too. */
const ESCAPE = /\\(?:([\da-f]{1,6})(?:\r\n|\s)?|([^\da-f]))/gi;
const LOADER = /@import|url\((?!\s*["']?(?:data:|#))|(?:src|image|image-set)\(/gi;

const withoutAddresses = (css: string) =>
  css
    .replace(ESCAPE, (written, number, sign) => {
      const letter = sign ?? String.fromCharCode(Number.parseInt(number, 16));
      return /[a-z-]/i.test(letter) ? letter : written;
    })
    .replace(LOADER, (loader) => (loader.startsWith("@") ? "@none" : "none("));

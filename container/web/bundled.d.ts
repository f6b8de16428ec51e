declare module "*?bundled" {
  const code: string;
  export default code;
}

interface Window {
  /** Within a web view: the page's way to its host. */
  Orv: { execute(text: string): void };
}

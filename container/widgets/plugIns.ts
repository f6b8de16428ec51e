const files = import.meta.glob<string>("../../plugins/*/*.widget", {
  eager: true,
  query: "?raw",
  import: "default",
});

/** The widget types that plug-ins add, each with the full name of the native class that draws it. */
export const plugInWidgets = new Map(
  Object.values(files).flatMap((text) => {
    const widgets = new DOMParser().parseFromString(text, "text/xml").querySelectorAll("plugin > widget");
    return [...widgets].map((widget): [string, string] => [
      widget.getAttribute("widgetType") ?? "",
      widget.getAttribute("widgetModel") ?? "",
    ]);
  }),
);

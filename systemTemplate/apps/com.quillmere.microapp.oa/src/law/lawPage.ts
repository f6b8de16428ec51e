/*
 * Opens the address that a tapped review carries in `toPage`, adding a one-time ticket if it
 * belongs to the legal-review server.
 */
import { Orv } from "#framework";
import { makeWebEntry } from "#library/files/webEntry";
import { definePage } from "#library/page";
import { fetchTicket, NO_TICKET } from "./ticket.ts";

/** A legal review, on the page of the service that keeps it. */
export default definePage("/law/lawPage.html", { title: "法律合规", hasWatermark: true }, (page) => {
  // It's filled before `site.enter()`, because `fetchAddress` reads it from here.
  const entry = { address: "" };
  const site = makeWebEntry({
    settings: { description: "法律合规" },
    // The ticket is joined on with "&", so the address must already have a query: "…?id=1" becomes
    // "…?id=1&artifact=T".
    fetchAddress(onAddress, onFailure) {
      const { address } = entry;
      if (!/^https?:\/\//i.test(address)) onFailure("加载失败", true);
      // No other site gets a ticket.
      else if (!address.startsWith(Orv.getClientConfig().LAWSERVER)) onAddress(address);
      else
        fetchTicket(
          (ticket) => onAddress(`${address}&artifact=${ticket}`),
          () => onFailure(NO_TICKET),
        );
    },
  });
  page.add(site.panel);
  return (params) => {
    entry.address = String(params?.bean?.toPage ?? "");
    site.enter();
  };
});

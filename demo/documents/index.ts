/*
 * Builds the Hono app through which one OA back end serves documents. The checks for the listed
 * folders are registered first, then the routers for lists, notices, mail, the parts and the files
 * are all mounted at the root. Each router gets the same memory object, so what one of them
 * changes there is what the others read next.
 */
import { Hono } from "hono";
import type { OaServer } from "../data/departments.ts";
import { requireClientHeaders, requireServiceToken, type SenderEnv } from "../gateway.ts";
import { mailEntry } from "../mail/index.ts";
import type { Memory } from "../memory.ts";
import { documentFiles } from "./files/index.ts";
import { contractNumbers } from "./handling/contractNumbers.ts";
import { finishing } from "./handling/finishing.ts";
import { journeys } from "./handling/journeys.ts";
import { numbers } from "./handling/numbers.ts";
import { onBehalf } from "./handling/onBehalf.ts";
import { opinionWriting } from "./handling/opinions.ts";
import { reading } from "./handling/reading.ts";
import { sealHandling } from "./handling/seals.ts";
import { signingIn } from "./handling/signingIn.ts";
import { units } from "./handling/units.ts";
import { workNotices } from "./handling/workNotices.ts";
import { batches } from "./sending/batches.ts";
import { circulation } from "./sending/circulation.ts";
import { otherCompany } from "./sending/otherCompany.ts";
import { routing } from "./sending/routing.ts";
import { contractDetails } from "./showing/contracts.ts";
import { details } from "./showing/details.ts";
import { flow } from "./showing/flow.ts";
import { workLists } from "./showing/lists.ts";
import { notices } from "./showing/notices.ts";
import { opinionLists } from "./showing/opinionLists.ts";
import { sealDetails } from "./showing/seals.ts";

/**
 * Factories that need nothing but the memory, so one loop can mount them; those that also need the
 * server are mounted by name in documents.
 */
const parts = [
  batches,
  circulation,
  contractDetails,
  contractNumbers,
  details,
  finishing,
  flow,
  journeys,
  numbers,
  onBehalf,
  opinionLists,
  opinionWriting,
  otherCompany,
  reading,
  routing,
  sealDetails,
  sealHandling,
  signingIn,
  units,
  workNotices,
];

const folders = "waitdo waitread yb flow contract stamp worknotice grass tree notice".split(" ");

/** All that one OA back end does with documents. */
export function documents(memory: Memory, server: OaServer) {
  const service = new Hono<SenderEnv>();
  // Files lie on the same back end, and phones download them without headers.
  for (const folder of folders) {
    // Hono runs handlers in the order of their registration, so this has to come before the
    // routes: a route registered earlier would answer before the checks ran.
    service.use(`/${folder}/*`, requireClientHeaders, requireServiceToken(memory));
  }
  service.route("/", workLists(memory, server));
  service.route("/", notices(memory, server));
  service.route("/", mailEntry(memory, server));
  for (const part of parts) service.route("/", part(memory));
  service.route("/", documentFiles(memory));
  return service;
}

import { createHeardDesk, createHeards } from './data/heards/heardDesk';
import { createArticles } from './data/news/createArticles';
import { createNewsroom } from './data/news/newsroom';
import { createArchive } from './data/prices/archive';
import { createPrices } from './data/prices/createPrices';
import { createPriceDesk } from './data/prices/priceDesk';
import { createReports } from './data/reports/createReports';
import { createUpstreamDocuments } from './data/upstreamDocuments';
import type { Memory } from './memory';

/** Makes a value when it is first needed, and keeps it. */
function once<T>(make: () => T) {
  let made: { value: T } | undefined;
  return () => (made ??= { value: make() }).value;
}

function makeSeeds(seedScale: number) {
  const getPrices = once(() => createPrices(seedScale, Date.now()));
  const getArchive = once(() => createArchive(createPriceDesk(getPrices())));
  return {
    getPrices,
    getArticles: once(() => createArticles(seedScale, Date.now(), getArchive())),
    getReports: once(() => createReports(Date.now())),
    getUpstreamDocuments: once(() => createUpstreamDocuments(seedScale, Date.now())),
  };
}

/** By scale. They never change, so several services in one process can share them. */
const seeds = new Map<number, ReturnType<typeof makeSeeds>>();

function getSeeds(seedScale: number) {
  const made = seeds.get(seedScale) ?? makeSeeds(seedScale);
  seeds.set(seedScale, made);
  return made;
}

/**
 * All content of the service. After a reset it is the same again, except for what was published
 * since the start.
 */
export function createLibrary(seedScale: number, memory: Memory) {
  const seeded = getSeeds(seedScale);
  const { getArticles, getPrices, getReports, getUpstreamDocuments } = seeded;
  const newsroom = memory.keep(() => createNewsroom(getArticles()));
  const priceDesk = memory.keep(() => createPriceDesk(getPrices()));
  const archive = memory.keep(() => createArchive(priceDesk.current));
  const getHeards = once(() => createHeards(priceDesk.current, seedScale, Date.now()));
  const heardDesk = memory.keep(() => createHeardDesk(getHeards(), priceDesk.current));
  const reports = memory.keep(() => [...getReports()]);

  return {
    get newsroom() {
      return newsroom.current;
    },
    get priceDesk() {
      return priceDesk.current;
    },
    get archive() {
      return archive.current;
    },
    get heardDesk() {
      return heardDesk.current;
    },
    get reports() {
      return reports.current;
    },
    get upstreamDocuments() {
      return getUpstreamDocuments();
    },
  };
}

export type Library = ReturnType<typeof createLibrary>;

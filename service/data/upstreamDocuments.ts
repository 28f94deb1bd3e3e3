import { DAY } from './durations';
import { mimeTypes } from './files/mimeTypes';
import { createId, createRandom } from './random';
import type { Entry } from './search/entry';
import { toSearchText } from './search/query';
import { toInstant } from './toInstant';
import { geographyTree, withAllAbove } from './trees';

/** A document about a well. */
export type UpstreamDocument = Entry & {
  item: {
    Id: string;
    WellIdentifier: string;
    DocumentType: string;
    SubDocumentType: string;
    Country: string;
    Geography: string[];
    Commodity: string[];
    MimeType: string;
    PublicationDate: string[];
    UpdatedDate: string;
  };
};

const kinds: Record<string, string[]> = {
  'Well Log': ['Gamma Ray', 'Resistivity', 'Density Neutron', 'Mud Log'],
  'Well Report': ['Completion Report', 'Daily Drilling Report', 'Geological Report'],
  Licence: ['Drilling Permit', 'Block Award', 'Relinquishment'],
  'Production Test': ['Drill Stem Test', 'Initial Potential'],
};

/** How wells are named in each country. */
const countries: Record<string, (next: (min: number, max: number) => number) => string> = {
  'United States': (next) => `42-${next(100, 499)}-${next(30000, 49999)}-00`,
  Canada: (next) => `100/${next(1, 16)}-${next(1, 36)}-0${next(41, 89)}-${next(10, 26)}W5/00`,
  Norway: (next) => `${next(15, 36)}/${next(1, 12)}-${next(1, 30)}`,
  'United Kingdom': (next) => `${next(14, 49)}/${next(1, 30)}b-${next(1, 18)}`,
  Brazil: (next) => `${next(1, 9)}-BRS-${next(600, 1499)}-RJS`,
  Australia: (next) => `WA-${next(200, 560)}-P-${next(1, 9)}`,
};

export function createUpstreamDocuments(scale: number, now: number): UpstreamDocument[] {
  return Array.from({ length: Math.round(140 * scale) }, (_, index): UpstreamDocument => {
    const random = createRandom(`upstream ${index}`);
    const country = random.pick(Object.keys(countries));
    const documentType = random.pick(Object.keys(kinds));
    const subType = random.pick(kinds[documentType] ?? []);
    const time = now - (index * 400 * DAY) / (140 * scale) - random.int(1, 900) * 60_000;
    const item = {
      Id: createId(`upstream ${index}`),
      WellIdentifier: countries[country]?.(random.int) ?? '',
      DocumentType: documentType,
      SubDocumentType: subType,
      Country: country,
      Geography: [country],
      Commodity: [random.pick(['Crude Oil', 'Natural Gas'])],
      MimeType: random.chance(0.8) ? mimeTypes.pdf : mimeTypes.xlsx,
      PublicationDate: [toInstant(time - 3 * DAY)],
      UpdatedDate: toInstant(time),
    };
    const fields: Record<string, Iterable<string>> = {
      id: [item.Id],
      documentType: [documentType],
      subDocumentType: [subType],
      wellIdentifier: [item.WellIdentifier],
      commodity: item.Commodity,
      geography: withAllAbove(geographyTree, item.Geography),
    };
    return {
      item,
      time,
      text: toSearchText([item.WellIdentifier, documentType, subType, country].join(' ')),
      values: (field) => fields[field] ?? [],
    };
  });
}

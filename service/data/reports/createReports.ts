import { DAY } from '../durations';
import { mimeTypes, type FileKind } from '../files/mimeTypes';
import { createId } from '../random';
import type { Entry } from '../search/entry';
import { toSearchText } from '../search/query';
import { toInstant } from '../toInstant';
import { commodityTree, geographyTree, withAllAbove } from '../trees';
import { publications, type Publication } from './publications';

/** One issue of a publication, as an entry of a list. */
export type ReportItem = {
  Id: string;
  ReportName: string;
  ReportTitle: string;
  ReportType: string;
  ContentType: string;
  CoverDate: string;
  UpdatedDate: string;
  Summary: string;
  MimeType: string;
  PublicationGrouping: { Id: string; MimeType: string }[];
  Publication: string[];
  Commodity: string[];
  Geography: string[];
  Sector: string[];
  PackageShortCode: string;
  Language: string;
};

export type Report = Entry & {
  item: ReportItem;
  publication: Publication;
  /** Whether there is a newer issue. */
  isArchived: boolean;
};

const span = 60 * DAY;
// Created once, because creating a format is far slower than using it.
const longDay = new Intl.DateTimeFormat('en-GB', { dateStyle: 'long', timeZone: 'UTC' });
const intervals = { Daily: 1, Weekly: 7, Monthly: 30, Quarterly: 91 };

function makeIssue(publication: Publication, number: number, time: number): Report {
  const { name, market, contentType, frequency, code, geographies, summary } = publication;
  const seed = `${code} ${name} ${number}`;
  const makeFile = (kind: FileKind) => ({
    Id: createId(`${kind} of ${seed}`),
    MimeType: mimeTypes[kind],
  });
  const files = [makeFile('pdf'), ...(publication.hasWorkbook ? [makeFile('xlsx')] : [])];
  // Research reports have an id that differs from those of their files.
  const Id = contentType === 'Research Reports' ? createId(seed) : (files[0]?.Id ?? '');
  const item: ReportItem = {
    Id,
    ReportName: name,
    ReportTitle: contentType.includes('Profile') ? name : `Issue of ${longDay.format(time)}`,
    ReportType: contentType === 'Market Reports' ? 'MARKET REPORT' : 'ANALYTICS RESEARCH',
    ContentType: contentType,
    CoverDate: `${toInstant(time).slice(0, 10)}T12:00:00Z`,
    UpdatedDate: toInstant(time),
    Summary: summary,
    MimeType: mimeTypes.pdf,
    PublicationGrouping: files,
    Publication: [name],
    Commodity: [market.commodity],
    Geography: geographies,
    Sector: [market.sector],
    PackageShortCode: code,
    Language: 'English',
  };
  const fields: Record<string, Iterable<string>> = {
    id: [Id, ...files.map((file) => file.Id)],
    contentType: [contentType, 'Reports', contentType.includes('Profile') ? 'Profile' : 'Package'],
    contentGroup: ['Binary Package'],
    sector: item.Sector,
    publication: item.Publication,
    frequency: [frequency],
    mimeType: files.map(({ MimeType }) => MimeType),
    subject: [market.news[0]?.topic ?? ''],
    subjectArea: [market.news[0]?.topic ?? ''],
    commodity: withAllAbove(commodityTree, item.Commodity),
    geography: withAllAbove(geographyTree, geographies),
  };
  return {
    item,
    publication,
    time,
    isArchived: number > 0,
    text: toSearchText([name, summary, market.sector, ...geographies].join(' ')),
    values: (field) => fields[field] ?? [],
  };
}

/**
 * An issue as results of their own for each of its files, as a search finds it that groups nothing.
 * The main file keeps the id of the issue. It comes last, since no order is promised.
 */
export const listFiles = (report: Report): Report[] =>
  report.item.PublicationGrouping.map((file, place) => {
    const Id = place === 0 ? report.item.Id : file.Id;
    const own: Record<string, string[]> = { id: [Id, file.Id], mimeType: [file.MimeType] };
    return {
      ...report,
      item: { ...report.item, Id, MimeType: file.MimeType, PublicationGrouping: [file] },
      values: (field: string) => own[field] ?? report.values(field),
    };
  }).reverse();

/** All issues of the last sixty days, and at least the latest of each publication; newest first. */
export function createReports(now: number): Report[] {
  return publications
    .flatMap((publication, place) => {
      const interval = intervals[publication.frequency] * DAY;
      const usualAge = (((place * 7) % 23) / 24) * Math.min(interval, 20 * DAY);
      const { age } = publication;
      const first = now - (age === undefined ? usualAge : age * 3_600_000);
      const count = Math.max(1, Math.floor(span / interval));
      return Array.from({ length: count }, (_, number) =>
        makeIssue(publication, number, first - number * interval),
      );
    })
    .sort((a, b) => b.time - a.time);
}

/** Publishes the next issue of a report, which replaces the latest one. */
export function publishIssue(reports: Report[], latest: Report, now: number): Report {
  // Numbers grow into the past, so the next issue has a lower one.
  const issue = makeIssue(latest.publication, -reports.length, now);
  reports.splice(reports.indexOf(latest), 1, { ...latest, isArchived: true });
  reports.unshift(issue);
  return issue;
}

import { DAY } from './durations';
import { createRandom, type Random } from './random';
import { unusualNames } from './unusualNames';

export type TableRow = Record<string, string | number | boolean>;

/** A data set of the analysts that is a list of events, not a series over time. */
export type AnalyticsTable = {
  path: string;
  dataType: string;
  sector: string[];
  /** The columns' titles by their fields; rows are grouped by the first. */
  columns: Record<string, string>;
  facets: string[];
  additionalFilterParams?: string;
  rowCount: number;
  createRow: (random: Random, dayOf: (days: number) => string) => TableRow;
  /** Rows that chance would not bring. */
  listOwnRows?: (dayOf: (days: number) => string) => TableRow[];
};

/** Name, country, region, and capacity in kb/d. */
const refineries = [
  ['Maasmond', 'Netherlands', 'Europe', 404],
  ['Scheldekaai', 'Belgium', 'Europe', 338],
  ['Punta Salina', 'Italy', 'Europe', 300],
  ['Cabo Norte', 'Spain', 'Europe', 220],
  ['Sabine Point', 'United States', 'North America', 626],
  ['Bayou Rouge', 'United States', 'North America', 522],
  ['Lakeshore', 'United States', 'North America', 435],
  ['Ras Al Bahr', 'Saudi Arabia', 'Middle East', 550],
  ['Khor Sahil', 'United Arab Emirates', 'Middle East', 817],
  ['Haiwan', 'China', 'Asia', 540],
  ['Pulau Terang', 'Singapore', 'Asia', 592],
  ['Sagar Nagar', 'India', 'Asia', 660],
] as const;

const refineryUnits = { 'Crude Distillation': 0.5, 'Catalytic Cracker': 0.2, Hydrocracker: 0.15 };

const plants = [
  ['Haiwan', 'China'],
  ['Bayou Rouge', 'United States'],
  ['Scheldekaai', 'Belgium'],
  ['Ras Al Bahr', 'Saudi Arabia'],
  ['Sagar Nagar', 'India'],
] as const;

/** Supplier, buyer, and the days at sea between them. */
const voyages = [
  ['Qatar', 'Japan', 15],
  ['Qatar', 'India', 4],
  ['Australia', 'Japan', 9],
  ['Australia', 'China', 10],
  ['United States', 'Netherlands', 12],
  ['United States', 'South Korea', 27],
  ['Nigeria', 'Spain', 9],
] as const;

const vesselNames = [
  ['Arctic', 'Coral', 'Amber', 'Southern', 'Silver'],
  ['Dawn', 'Voyager', 'Spirit', 'Tern', 'Horizon'],
];

export const analyticsTables: readonly AnalyticsTable[] = [
  {
    path: '/refinery-data/v1/outages',
    dataType: 'Outages',
    sector: ['crude oil', 'refined products', 'fuels and refining'],
    columns: {
      region: 'Region',
      refinery: 'Refinery',
      country: 'Country',
      unit: 'Unit',
      planning: 'Planning',
      startDate: 'Start Date',
      endDate: 'End Date',
      outageVolume: 'Outage (kb/d)',
    },
    facets: ['region', 'country', 'unit', 'planning'],
    additionalFilterParams: ' AND isactive = "true"',
    rowCount: 420,
    createRow(random, dayOf) {
      const [refinery, country, region, capacity] = random.pick(refineries);
      const [unit, share] = random.pick(Object.entries(refineryUnits));
      const start = random.int(-1400, 240);
      const isPlanned = start > 0 || random.chance(0.6);
      return {
        region,
        refinery,
        country,
        unit,
        planning: isPlanned ? 'Planned' : 'Unplanned',
        startDate: dayOf(start),
        endDate: dayOf(start + (isPlanned ? random.int(20, 55) : random.int(2, 14))),
        outageVolume: Math.round(capacity * share),
        isActive: random.chance(0.95),
      };
    },
    // Nobody knows yet when these units will be back. The second one heads the table.
    listOwnRows: (dayOf) => [
      {
        region: 'Europe',
        refinery: unusualNames.refinery,
        country: 'France',
        unit: 'Crude Distillation',
        planning: 'Unplanned',
        startDate: dayOf(-3),
        endDate: '',
        outageVolume: 140,
        isActive: true,
      },
      {
        region: 'North America',
        refinery: 'Bayou Rouge',
        country: 'United States',
        unit: 'Hydrocracker',
        planning: 'Planned',
        startDate: dayOf(270),
        endDate: '',
        outageVolume: 78,
        isActive: true,
      },
    ],
  },
  {
    path: '/chemicals/v1/capacity-events',
    dataType: 'Capacity Events',
    sector: ['chemicals', 'petrochemicals'],
    columns: {
      commodity: 'Commodity',
      plant: 'Plant',
      country: 'Country',
      event: 'Event',
      eventBeginDate: 'Begin Date',
      capacity: 'Capacity (kt a year)',
    },
    facets: ['commodity', 'country', 'event'],
    rowCount: 90,
    createRow(random, dayOf) {
      const [plant, country] = random.pick(plants);
      return {
        commodity: random.pick(['Ethylene', 'Propylene', 'Benzene', 'Methanol']),
        plant,
        country,
        event: random.pick(['Start-up', 'Expansion', 'Expansion', 'Closure']),
        eventBeginDate: dayOf(random.int(-1400, 1400)),
        capacity: random.int(2, 24) * 50,
      };
    },
    listOwnRows: (dayOf) => [
      {
        commodity: 'Propylene',
        plant: unusualNames.refinery,
        country: 'France',
        event: 'Expansion',
        eventBeginDate: dayOf(-30),
        capacity: 250,
      },
    ],
  },
  {
    path: '/lng/v1/cargo-trips',
    dataType: 'LNG Cargo Trips',
    sector: ['lng'],
    columns: {
      supplier: 'Supplier',
      buyer: 'Buyer',
      vessel: 'Vessel',
      dateValue: 'Loaded',
      arrivalDate: 'Arrival',
      volume: 'Volume (m³)',
    },
    facets: ['supplier', 'buyer'],
    rowCount: 2400,
    createRow(random, dayOf) {
      const [supplier, buyer, days] = random.pick(voyages);
      const loaded = random.int(-1400, 0);
      return {
        supplier,
        buyer,
        vessel: vesselNames.map((words) => random.pick(words)).join(' '),
        dateValue: dayOf(loaded),
        arrivalDate: dayOf(loaded + days + random.int(0, 2)),
        volume: random.int(138, 176) * 1000,
      };
    },
  },
];

/** The rows as they stand today, the latest first. */
export function listRows(table: AnalyticsTable): TableRow[] {
  const { path, columns, rowCount, createRow, listOwnRows } = table;
  const random = createRandom(path);
  const dayOf = (days: number) => new Date(Date.now() + days * DAY).toISOString().slice(0, 10);
  const date = Object.keys(columns).find((field) => /date/i.test(field)) ?? '';
  const rows = Array.from({ length: rowCount }, () => createRow(random, dayOf));
  return [...rows, ...(listOwnRows?.(dayOf) ?? [])].sort((one, other) =>
    String(other[date]).localeCompare(String(one[date])),
  );
}

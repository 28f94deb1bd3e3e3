import { unusualNames } from '../../unusualNames';
import { type Choice, horizons, longTerm, numbered, type Point } from '../timeSeries';

type Stream = [
  country: string,
  grade: string,
  terrain: 'Onshore' | 'Shelf' | 'Deepwater',
  api: number,
  sulfur: number,
  barrels: number,
  growth: number,
  breakeven: number,
  state?: string,
  padd?: string,
];

const streams: Stream[] = [
  ['Saudi Arabia', 'Arab Light', 'Onshore', 33, 1.9, 5600, 0.004, 18],
  ['Saudi Arabia', 'Arab Heavy', 'Shelf', 27.5, 2.9, 1500, 0.008, 24],
  ['Iraq', 'Basrah Medium', 'Onshore', 28, 3, 2300, 0.016, 22],
  ['United Arab Emirates', 'Murban', 'Onshore', 40, 0.78, 1750, 0.022, 21],
  ['Kuwait', 'Kuwait Export', 'Onshore', 30.5, 2.5, 2100, 0.003, 19],
  ['Qatar', 'Field Condensate', 'Shelf', 57, 0.22, 620, 0.025, 14],
  ['United States', 'WTI Midland', 'Onshore', 42, 0.15, 4300, 0.024, 52, 'Texas', 'PADD 3'],
  ['United States', 'Bakken', 'Onshore', 43, 0.08, 1190, -0.004, 57, 'North Dakota', 'PADD 2'],
  [
    'United States',
    'Eagle Ford Condensate',
    'Onshore',
    55,
    0.04,
    380,
    -0.01,
    54,
    'Texas',
    'PADD 3',
  ],
  ['United States', 'Mars', 'Deepwater', 29, 1.9, 560, 0.006, 43, 'Louisiana', 'PADD 3'],
  ['Brazil', 'Tupi', 'Deepwater', 30, 0.35, 1050, 0.03, 36],
  ['Guyana', 'Liza', 'Deepwater', 32, 0.58, 420, 0.06, 31],
  ['Norway', 'Johan Sverdrup', 'Shelf', 28, 0.8, 720, -0.035, 23],
  ['Nigeria', 'Bonny Light', 'Onshore', 35, 0.15, 250, -0.018, 41],
  ['Italy', "Colle d'Oro", 'Onshore', 27, 1.4, 60, -0.01, 38],
];

const regions: Record<string, string> = {
  'United States': 'North America',
  Brazil: 'Latin America',
  Guyana: 'Latin America',
  Norway: 'Europe',
  Nigeria: 'Africa',
  Italy: 'Europe',
};

const opec = ['Saudi Arabia', 'Iraq', 'United Arab Emirates', 'Kuwait', 'Nigeria'];

const described = streams.map((stream) => {
  const [countryName, gradeName, terrain, api, sulfur, level, growth, breakeven, state, padd] =
    stream;
  const regionName = regions[countryName] ?? 'Middle East';
  const isShale = countryName === 'United States' && terrain === 'Onshore';
  const weight = api > 32 ? 'Light' : 'Medium';
  const taste = sulfur > 0.5 ? 'Sour' : 'Sweet';
  return {
    breakeven,
    title: `${countryName} ${gradeName}`,
    sector: ['Crude Oil', 'Refined Products'],
    geography: [regionName, countryName],
    uom: 'kb/d',
    level,
    growth,
    facets: {
      regionName,
      countryName,
      supplyTypeName: api > 50 ? 'Condensate' : 'Crude',
      supplySubTypeName: isShale ? 'Tight Oil' : `${weight} ${taste}`,
      reserveTypeName: isShale ? 'Unconventional' : 'Conventional',
      reserveLocationName: terrain,
      productionElementName: gradeName,
    },
    details: {
      gradeName,
      gradeElementName: `${weight} ${taste}`,
      api: String(api),
      sulfurPct: String(sulfur),
      tan: ((60 - api) / 150).toFixed(2),
      content650PlusPct: (92 - 1.45 * api).toFixed(1),
      memberOpec: opec.includes(countryName) ? 'Yes' : 'No',
      ...(state && padd && { stateName: state, paddName: padd }),
    },
  };
});

const supply = described.flatMap((stream) =>
  horizons.flatMap(({ term, step, span }) =>
    ['Production', 'Capacity'].map((productionTypeName) => {
      const spare = stream.details.memberOpec === 'Yes' ? 1.22 : 1.03;
      const isCapacity = productionTypeName === 'Capacity';
      return {
        ...stream,
        name: `${stream.title} ${productionTypeName.toLowerCase()}`,
        dataType: 'Supply',
        provider: `Energy WOS ${term}`,
        market: stream.title,
        step,
        span,
        level: stream.level * (isCapacity ? spare : 1),
        // Platforms are shut for maintenance in summer.
        season: isCapacity || stream.facets.reserveLocationName === 'Onshore' ? 0 : 0.025,
        noise: isCapacity ? 0 : 0.012,
        facets: { ...stream.facets, productionTypeName },
      };
    }),
  ),
);

const costShares = { 'Lifting Cost': 0.28, 'Development Cost': 0.42, 'Breakeven Price': 1 };

const lastYear = new Date().getUTCFullYear() - 1;
const referenceYear = Array.from({ length: lastYear - 2021 }, (_, place) => String(2022 + place));

const costs = described.flatMap((stream) =>
  Object.entries(costShares).map(([costOfSuppliesTypeName, share]) => ({
    ...stream,
    name: `${stream.title} ${costOfSuppliesTypeName.toLowerCase()}`,
    dataType: 'Production Costs',
    provider: 'Energy Cost Of Supplies Long Term',
    step: longTerm.step,
    span: [-4, 14] as const,
    uom: 'BBL',
    currency: 'USD',
    level: stream.breakeven * share,
    growth: 0.015,
    decimals: 2,
    facets: { ...stream.facets, costOfSuppliesTypeName },
    details: {
      ...stream.details,
      costProductionElementName: share === 1 ? 'Full Cycle' : 'Half Cycle',
    },
    offers: { referenceYear },
    // In the money of the reference year.
    adjust: ({ value }: Point, choice: Choice) =>
      value * 1.03 ** (Number(choice.referenceYear || lastYear) - lastYear),
  })),
);

const partners = ['Arlund Energy', 'Corvane Petroleum', 'Tessaly Resources'];

// Real names of companies are not all short and plain, so one field has such owners.
const italianOwners = [
  [unusualNames.refiner, 'International Major', 'Operated'],
  [unusualNames.trader, 'Independent', 'Non-Operated'],
];

const ownership = described.flatMap((stream, place) => {
  const { countryName } = stream.facets;
  const operator =
    countryName === 'United States'
      ? ['Redmesa Oil & Gas', 'Independent']
      : [`${countryName} State Petroleum`, 'National Oil Company'];
  const plainOwners = [
    [...operator, 'Operated'],
    [partners[place % partners.length], 'International Major', 'Non-Operated'],
  ];
  const owners = countryName === 'Italy' ? italianOwners : plainOwners;
  return owners.map(([companyName = '', companyTypeName = '', ownershipTypeName = ''], rank) => ({
    ...stream,
    ...longTerm,
    name: `${stream.title}, share of ${companyName}`,
    dataType: 'Production Ownership',
    provider: 'Energy Ownership Long Term',
    market: stream.title,
    level: stream.level * (rank === 0 ? 0.7 : 0.3),
    facets: { ...stream.facets, companyName, companyTypeName, ownershipTypeName },
    details: { ...stream.details, vintage: String(lastYear) },
  }));
});

/** The world's main streams of crude, with their volume, cost and owners. */
export const oilSupply = [
  ...numbered('SPLY', supply),
  ...numbered('COST', costs),
  ...numbered('OWNR', ownership),
];

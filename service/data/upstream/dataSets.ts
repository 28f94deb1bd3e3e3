import { DAY } from '../durations';
import { createRandom, type Random } from '../random';

type Region = 'US' | 'EU';
type Cell = string | number | null;
type Column = [label: string, make: (random: Random, region: Region, row: number) => Cell];

type Table = { name: string; rows: number; columns: Column[] };

export type DataSet = { id: string; name: string; region: Region; tables: Table[] };

const places = {
  US: {
    operators: ['Caprock Energy', 'Red Mesa Resources', 'Pecos Bend Oil', 'Tallgrass Ridge'],
    basins: ['Permian', 'Williston', 'Anadarko', 'Appalachian', 'Gulf Coast'],
    names: ['University', 'Hackberry', 'Cottonwood', 'Sand Draw', 'Lone Elk', 'State Lease'],
  },
  EU: {
    operators: ['Nordvik Energi', 'Moray Offshore', 'Waddenkust Gas', 'Carpathia Petrol'],
    basins: ['North Sea', 'Norwegian Sea', 'Pannonian', 'Po Valley'],
    names: ['Havsula', 'Fulmar Deep', 'Zuidwal', 'Terne', 'Kittiwake East'],
  },
};

const choice = (label: string, values: Cell[]): Column => [label, (random) => random.pick(values)];
const figure = (label: string, min: number, max: number): Column => [
  label,
  (random) => random.int(min, max),
];
const date = (label: string): Column => [
  label,
  (random) => new Date(Date.UTC(2015, 0) + random.int(0, 3600) * DAY).toISOString().slice(0, 10),
];
const named = (label: string): Column => [
  label,
  (random, region, row) => `${random.pick(places[region].names)} ${row + 1}`,
];

const operator: Column = ['Operator', (random, region) => random.pick(places[region].operators)];
const basin: Column = ['Basin', (random, region) => random.pick(places[region].basins)];
const remarks = choice('Remarks', [
  null,
  'No incidents reported.',
  'Lost circulation in the lower section; cured with two treatments, after which the casing was run and cemented to surface without further delay.',
]);

const wellTables = (wells: number): Table[] => [
  {
    name: 'Well',
    rows: wells,
    columns: [
      named('Well Name'),
      operator,
      basin,
      choice('Status', ['Producing', 'Drilling', 'Shut In', 'Plugged']),
      choice('Trajectory', ['Horizontal', 'Directional', 'Vertical']),
      choice('Main Product', ['Oil', 'Gas', 'Condensate']),
      date('Spud Date'),
      figure('Total Depth (ft)', 4200, 21000),
      remarks,
    ],
  },
  {
    name: 'Formation Top',
    rows: wells * 6 + 17,
    columns: [named('Formation'), figure('Depth (ft)', 900, 15000)],
  },
  { name: 'Directional Survey', rows: wells * 41 + 3, columns: [figure('Inclination', 0, 92)] },
  {
    name: 'Production And Emission Monthly',
    rows: wells * 97 + 58,
    columns: [date('Month'), figure('Oil (bbl)', 0, 42000)],
  },
];

const dataSet = (name: string, region: Region, tables: Table[]): DataSet => ({
  id: `${name.toLowerCase().replaceAll(' ', '-')}-${region}`,
  name,
  region,
  tables,
});

export const dataSets: DataSet[] = [
  dataSet('Well', 'US', wellTables(12_345)),
  dataSet('Well', 'EU', wellTables(2_870)),
  dataSet('Well Permit', 'US', [
    {
      name: 'Permit',
      rows: 250,
      columns: [
        named('Permit'),
        operator,
        basin,
        choice('Purpose', ['New Drill', 'Recompletion', 'Re-entry']),
        date('Approved'),
        figure('Proposed Depth (ft)', 5000, 20000),
      ],
    },
  ]),
  dataSet('Rig Activity', 'US', [
    {
      name: 'Rig Activity',
      rows: 584,
      columns: [
        named('Rig'),
        operator,
        basin,
        choice('Activity', ['Drilling', 'Moving', 'Stacked']),
        date('On Site Since'),
        remarks,
      ],
    },
    {
      name: 'Rig Daily Snapshot',
      rows: 213_160,
      columns: [date('Day'), figure('Depth (ft)', 0, 20000)],
    },
  ]),
  dataSet('Land Lease', 'US', [
    {
      name: 'Lease',
      rows: 8_912,
      columns: [named('Lease'), operator, basin, date('Expires'), figure('Acres', 40, 5120)],
    },
    {
      name: 'Lease Participant',
      rows: 21_407,
      columns: [operator, figure('Interest (%)', 1, 100)],
    },
  ]),
];

const toName = (text: string) => text.toLowerCase().replace(/\W+/g, '_').replace(/_$/, '');

/** The columns of a data set as its schema lists them. The key of each table has no label. */
export const listFields = ({ tables }: DataSet) =>
  tables.flatMap((table) => {
    const prefix = toName(table.name);
    const key: Column = ['', (_random, _region, row) => row + 1];
    return [key, ...table.columns].map(([label, make]) => ({
      name: label ? `${prefix}_${toName(label)}` : `${prefix}_pres_${prefix}_id`,
      label,
      table,
      make,
    }));
  });

export const makeCell = (
  { id, region }: DataSet,
  { name, make }: ReturnType<typeof listFields>[number],
  row: number,
) => make(createRandom(`${id} ${name} ${row}`), region, row);

export const savedQueries = [
  { name: 'Permits to watch', dataType: 'well-permit-US' },
  { name: 'Active rigs', dataType: 'rig-activity-US' },
].map(({ name, dataType }) => ({
  configKey: { name },
  payload: { filter: JSON.stringify({ dataType }) },
}));

/** Names with the names below them, in the order in which filters show them. */
export type Tree = { readonly [name: string]: Tree };

const leaves = (...names: string[]): Tree => Object.fromEntries(names.map((name) => [name, {}]));

export const commodityTree: Tree = {
  Oil: {
    'Crude Oil': {},
    'Refined Products': leaves('Gasoline', 'Diesel & Gasoil', 'Jet Fuel', 'Fuel Oil', 'Naphtha'),
    LPG: {},
    Biofuels: leaves('Biodiesel', 'Ethanol', 'Sustainable Aviation Fuel'),
  },
  'Gas & Power': {
    'Natural Gas': {},
    LNG: {},
    Electricity: {},
    Carbon: {},
    Hydrogen: {},
  },
  Coal: leaves('Thermal Coal', 'Metallurgical Coal'),
  Metals: {
    Steel: leaves('Hot-Rolled Coil', 'Rebar', 'Ferrous Scrap'),
    'Iron Ore': {},
    'Non-Ferrous Metals': leaves('Copper', 'Aluminum', 'Nickel', 'Zinc'),
    'Battery Metals': leaves('Lithium', 'Cobalt'),
  },
  Agriculture: {
    Grains: leaves('Wheat', 'Corn', 'Rice'),
    Oilseeds: leaves('Soybeans', 'Palm Oil'),
    Sugar: {},
    Fertilizers: leaves('Urea', 'Ammonia'),
  },
  Chemicals: {
    Olefins: leaves('Ethylene', 'Propylene'),
    Aromatics: {},
    Polymers: leaves('Polyethylene', 'Polypropylene'),
    Methanol: {},
  },
  Shipping: leaves('Tankers', 'Dry Freight', 'Bunker Fuel'),
};

export const geographyTree: Tree = {
  Africa: leaves('Angola', 'Egypt', 'Guinea', 'Libya', 'Nigeria', 'South Africa'),
  Americas: {
    'North America': leaves('Canada', 'Mexico', 'United States'),
    'Latin America': leaves('Argentina', 'Brazil', 'Chile', 'Colombia', 'Guyana', 'Panama'),
  },
  'Asia Pacific': leaves(
    'Australia',
    'China',
    'India',
    'Indonesia',
    'Japan',
    'Malaysia',
    'Singapore',
    'South Korea',
    'Thailand',
    'Vietnam',
  ),
  Europe: leaves(
    'Belgium',
    'France',
    'Germany',
    'Greece',
    'Italy',
    'Netherlands',
    'Norway',
    'Poland',
    'Spain',
    'Turkey',
    'United Kingdom',
  ),
  'Middle East': leaves('Iraq', 'Kuwait', 'Oman', 'Qatar', 'Saudi Arabia', 'United Arab Emirates'),
  Global: {},
};

/** Each name of the tree, followed by all names above it. */
const findLines = (tree: Tree, above: readonly string[] = []): Map<string, string[]> =>
  new Map(
    Object.entries(tree).flatMap(([name, below]) => {
      const line = [...above, name];
      return [[name, line] as const, ...findLines(below, line)];
    }),
  );

const lines = new Map([commodityTree, geographyTree].map((tree) => [tree, findLines(tree)]));

const spellings = new Map(
  [...lines.values()].flatMap((names) =>
    [...names.keys()].map((name) => [name.toLowerCase(), name]),
  ),
);

/** The spelling of a commodity or place in the trees: "LNG" for "Lng". */
export const toKnownSpelling = (name: string) => spellings.get(name.toLowerCase()) ?? name;

/** Many articles have the same list of names, so the results are kept. */
const known = new Map<string, ReadonlySet<string>>();

/** The names and all names above them, each once. */
export function withAllAbove(tree: Tree, names: readonly string[]): ReadonlySet<string> {
  const key = [tree === commodityTree ? 'commodities' : 'regions', ...names].join('|');
  const found =
    known.get(key) ?? new Set(names.flatMap((name) => lines.get(tree)?.get(name) ?? [name]));
  known.set(key, found);
  return found;
}

type TreeNode = {
  Name: string;
  Children: TreeNode[];
};

/** A tree in the form that filters expect. */
export const toNodes = (tree: Tree): TreeNode[] =>
  Object.entries(tree).map(([Name, below]) => ({ Name, Children: toNodes(below) }));

export const listTreeNames = (tree: Tree) => [...findLines(tree).keys()];

/*
 * Provides the oil products desk with its vocabulary, five benchmarks and patterns from refinery
 * fires to long articles on demand. The outage story shows why a headline and its lead must share
 * their draws: `{company}`, `{plant}`, `{unit}` and `{n}` stand in both, and separate draws would
 * shut one plant and repair another. Entries in `words` have to fit each sentence that uses them,
 * so units are lower case without an article, to follow both a plant's name and `the`. The `unit`
 * list holds parts of a refinery, whereas `unit` in a benchmark is the measure of its price.
 */
import type { Market } from './market';

/**
 * Some ranges are kept apart so that a sentence stays true for every draw. Eurobob barges trade
 * between 718 to 752 and 754 to 779, so the low price cannot pass the high one; Nigeria's 9 to 16
 * cargoes stay below last year's 19 to 24, as `down from` requires. Widening one side needs a look
 * at the other. Diesel cracks follow `way` against the stocks: `slide` with 2.31 gives `swell to`,
 * `rose to 2.31 million mt` and the lowest margins. `{day}` must read well both after `on` and
 * alone, as in `it said {day}`.
 */
export const refinedProducts: Market = {
  sector: 'Refined Products',
  serviceLine: 'PPE',
  commodity: 'Refined Products',
  goods: 'oil products',
  words: {
    company: [
      'Marlow Refining',
      'Brennick Fuels',
      'Halden Downstream',
      'Costa Verde Petroquímica',
      'Straitsview Refining',
      'Dorset & Pine',
    ],
    plant: ['Rotterdam', 'Lavera', 'Jamnagar', 'Ulsan', 'Port Arthur', 'Jurong Island', 'Leuna'],
    unit: ['crude unit', 'hydrocracker', 'catalytic cracker', 'coker', 'reformer'],
    product: ['10 ppm gasoil', 'jet fuel', '95 RON gasoline', 'naphtha', 'low sulfur fuel oil'],
  },
  benchmarks: [
    {
      symbol: 'PPE137',
      name: 'Gasoline Eurobob FOB ARA barge',
      unit: '$/mt',
      level: 742,
      decimals: 2,
    },
    { symbol: 'PPE174', name: 'ULSD 10 ppm CIF NWE cargo', unit: '$/mt', level: 718, decimals: 2 },
    { symbol: 'PPE211', name: 'Jet CIF NWE cargo', unit: '$/mt', level: 761, decimals: 2 },
    {
      symbol: 'PPE248',
      name: 'Gasoil 10 ppm FOB Singapore',
      unit: '$/b',
      level: 92.3,
      decimals: 2,
    },
    { symbol: 'PPE285', name: 'Naphtha C+F Japan', unit: '$/mt', level: 648, decimals: 2 },
  ],
  scenes: ['refinery', 'terminal'],
  news: [
    {
      headline: '{company} shuts {plant} {unit} after fire; restart seen in {n:9..24} days',
      lead: '{company} has shut the {unit} at its {plant} refinery after a small fire {day} and expects repairs to take about {n} days, a person familiar with the plant said.',
      commodities: ['Refined Products'],
      geographies: ['Europe'],
      topic: 'Refinery Outages',
    },
    {
      headline:
        'Diesel cracks {way:jump|slide} as ARA stocks {way?sink to|swell to} {n:1.82..2.44} million mt',
      lead: 'Gasoil in independent storage around Amsterdam, Rotterdam and Antwerp {way?fell|rose} to {n} million mt in the week to {day}, sending margins {way?to a two-month high|to their lowest since spring}.',
      commodities: ['Diesel & Gasoil'],
      geographies: ['Netherlands', 'Belgium'],
      topic: 'Inventories',
    },
    {
      headline:
        "Nigeria's gasoline imports fall by a {third|quarter|fifth} as new refinery ramps up",
      lead: 'Only {n:9..16} gasoline cargoes are booked to discharge in Nigeria this month, shipping lists show, down from an average of {19..24} last year.',
      commodities: ['Gasoline'],
      geographies: ['Nigeria', 'Europe'],
      topic: 'Trade Flows',
    },
    {
      headline: 'Japan jet fuel stocks touch {n:3.9..4.8} million barrels ahead of holiday travel',
      lead: 'Japanese refiners have built jet fuel inventories to {n} million barrels, an eight-month high, as airports report shortages of fuelling staff rather than of fuel.',
      commodities: ['Jet Fuel'],
      geographies: ['Japan'],
      topic: 'Inventories',
    },
    {
      headline:
        'Singapore fuel oil premium {doubles on late arbitrage cargoes|jumps to ${n:4.10..9.80}/mt as cargoes slip}',
      lead: 'Cash premiums for marine fuel 0.5% in Singapore climbed to ${n}/mt on {day}, twice the level of a week ago, after {three|four} Western cargoes missed their windows.',
      commodities: ['Fuel Oil', 'Bunker Fuel'],
      geographies: ['Singapore'],
      topic: 'Trade Flows',
    },
    {
      headline: '{company} to convert {plant} site to renewable diesel by {2028|2029|2030}',
      lead: '{company} will end crude processing at {plant} and spend ${n:0.6..1.9} billion on a plant for renewable diesel and sustainable aviation fuel, it said {day}.',
      commodities: ['Refined Products', 'Sustainable Aviation Fuel'],
      geographies: ['Global'],
      topic: 'Projects',
    },
    {
      headline:
        'Mexico gasoline imports rebound to {n:340,000|365,000|390,000} b/d on refinery troubles',
      lead: 'Mexico imported {n} b/d of gasoline last month, {7..18}% more than a year earlier, as two of its refineries ran below half their capacity.',
      commodities: ['Gasoline'],
      geographies: ['Mexico', 'United States'],
      topic: 'Trade Flows',
    },
    {
      headline: 'Chinese product export quotas seen at {n:8..19} million mt in first batch',
      lead: 'Beijing is expected to allow refiners to export {n} million mt of gasoline, diesel and jet fuel in the first batch of the new quota year, four trade sources said.',
      commodities: ['Refined Products'],
      geographies: ['China'],
      topic: 'Policy',
    },
    {
      headline: 'Rhine at Kaub drops below {n:68..95} cm, barges sail part-laden',
      lead: 'Low water on the Rhine has cut barge loads to {45..70}% of normal, raising the cost of moving heating oil from Rotterdam to Basel to {62..118} Swiss francs/mt.',
      commodities: ['Diesel & Gasoil'],
      geographies: ['Germany', 'Netherlands'],
      topic: 'Logistics',
    },
    {
      headline: 'Rough seas leave {n:3..5} Mediterranean refineries short of crude',
      lead: 'Swell has kept tankers off the moorings of {n} refineries around the Mediterranean, which cut throughput by up to {8..15}%, industry sources said {day}.',
      commodities: ['Refined Products'],
      geographies: ['Italy', 'Spain', 'Greece'],
      topic: 'Refinery Outages',
    },
    {
      headline: 'US gasoline demand tops {n:9.05..9.48} million b/d for first time this season',
      lead: 'Implied gasoline demand in the United States reached {n} million b/d last week, while stocks fell for the {third|fourth|fifth} week in a row.',
      commodities: ['Gasoline'],
      geographies: ['United States'],
      topic: 'Demand',
    },
  ],
  commentary: [
    {
      headline: 'European gasoline: barges {way:firm|weaken} as blenders {way?return|step back}',
      lead: 'Eurobob barges changed hands {between ${718..752} and ${754..779}/mt|in a narrow range} on {day}, with {9..21} deals of 2,000 mt heard in the afternoon window.',
      commodities: ['Gasoline'],
      geographies: ['Netherlands', 'Europe'],
      topic: 'Gasoline',
    },
    {
      headline: 'Asian middle distillates: gasoil contango {way:deepens|narrows}',
      lead: 'The Singapore gasoil market saw {a burst of|little} spot activity on {day} as regional refiners offered {nextMonth} cargoes at {discounts|small premiums}.',
      commodities: ['Diesel & Gasoil', 'Jet Fuel'],
      geographies: ['Singapore'],
      topic: 'Gasoil',
    },
    {
      headline:
        'Naphtha: crackers in Northeast Asia look for {first|second}-half {nextMonth} cargoes',
      lead: 'Two Korean crackers bought open-specification naphtha for {nextMonth} at premiums of ${3.20..9.40}/mt to Japan quotes, traders said on {day}.',
      commodities: ['Naphtha'],
      geographies: ['South Korea', 'Japan'],
      topic: 'Naphtha',
    },
    {
      headline:
        'US Gulf Coast diesel: {line space gains as East Coast tanks run low|barges find few buyers|{nextMonth} barrels trade at a discount}',
      lead: 'Ultra-low sulfur diesel on the main northbound line traded {1.25..4.90} cents/gal under futures on {day}, its strongest level this month.',
      commodities: ['Diesel & Gasoil'],
      geographies: ['United States'],
      topic: 'Diesel',
    },
  ],
  analysis: [
    {
      headline: 'Peak gasoline came quietly: six charts on a market that stopped growing',
      lead: 'Electric cars, better engines and hybrid work have flattened gasoline demand in the three biggest consuming regions at once. Refiners have noticed.',
      commodities: ['Gasoline'],
      geographies: ['Global'],
      topic: 'Demand',
    },
    {
      headline: 'The refinery of 2035 makes less fuel and more of everything else',
      lead: 'New plants in Asia and the Middle East turn up to half of each barrel into chemicals. What that means for the simple refineries of Europe.',
      commodities: ['Refined Products'],
      geographies: ['Global', 'China'],
      topic: 'Refining',
    },
    {
      headline: 'Jet fuel has a new map, and Europe is no longer at its centre',
      lead: 'Closures from Scotland to Sicily have left the region short of {n:16..22} million mt of jet fuel a year, to be filled from ever further away.',
      commodities: ['Jet Fuel'],
      geographies: ['Europe', 'Middle East'],
      topic: 'Trade Flows',
    },
  ],
  details: [
    'Margins for {product} in northwest Europe averaged ${11.20..27.60}/b over the past week, against a five-year average of ${10.90..16.40}/b.',
    'The {plant} plant can process {190,000|240,000|330,000} b/d and supplies much of the surrounding inland market by barge and rail.',
    '"Nobody wants to carry {product} over the month-end," said a trader at a European refiner. "The curve pays you to sell now."',
    'Planned maintenance will take {0.9..2.4} million b/d of distillation capacity offline across the region in {nextMonth}.',
    'Spot premiums for {product} cargoes were {little changed|up for a third session|lower on the day}, brokers said.',
  ],
};

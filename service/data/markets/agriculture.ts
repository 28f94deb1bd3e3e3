import type { Market } from './market';

export const agriculture: Market = {
  sector: 'Agriculture',
  serviceLine: 'AGR',
  commodity: 'Grains',
  goods: 'grain',
  words: {
    company: ['Prairie Union Grain', 'Campo Largo', 'Danubia Trading', 'Saffron Foods', 'Nitrona'],
    port: ['Santos', 'Constanta', 'Rosario', 'Paranagua', 'New Orleans', 'Odesa'],
    buyer: ['Egypt’s state buyer', 'an Algerian tender', 'a Korean feed group', 'a Saudi importer'],
  },
  benchmarks: [
    { symbol: 'AGR137', name: 'Wheat 12.5% FOB Black Sea', unit: '$/mt', level: 231, decimals: 2 },
    { symbol: 'AGR174', name: 'Corn FOB Santos', unit: '$/mt', level: 208, decimals: 2 },
    { symbol: 'AGR211', name: 'Soybeans CFR China', unit: '$/mt', level: 462, decimals: 2 },
    { symbol: 'AGR248', name: 'Raw sugar FOB Santos', unit: 'c/lb', level: 16.9, decimals: 2 },
    {
      symbol: 'AGR285',
      name: 'Granular urea FOB Middle East',
      unit: '$/mt',
      level: 418,
      decimals: 2,
    },
  ],
  scenes: ['field', 'terminal', 'weather'],
  news: [
    {
      headline:
        '{^buyer} takes {n:180,000|240,000|360,000} mt of wheat at ${price2:232..259}/mt C&F',
      lead: 'The purchase for shipment in {nextMonth} was the largest in {six|eight|ten} weeks, with Romania and France supplying most of the {n} mt.',
      commodities: ['Wheat'],
      geographies: ['Egypt', 'France'],
      topic: 'Tenders',
    },
    {
      headline: 'Brazil soybean harvest {n:18..64}% done as rain slows Mato Grosso',
      lead: 'Farmers had brought in {n}% of the crop by {day}, {3..9} points behind last year, and trucks wait up to {20..46} hours at {port}.',
      commodities: ['Soybeans'],
      geographies: ['Brazil'],
      topic: 'Crops',
    },
    {
      headline: 'China books {n:6..14} US soybean cargoes in {way:first|second} wave of buying',
      lead: 'State importers bought {n} cargoes for {nextMonth} loading from the Pacific Northwest, export sources said {day}.',
      commodities: ['Soybeans'],
      geographies: ['China', 'United States'],
      topic: 'Trade Flows',
    },
    {
      headline: 'Indian sugar mills win permission to export {n:0.8..1.9} million mt',
      lead: 'New Delhi cleared the exports {day} after the crop estimate was raised for the second time; raw sugar futures fell {1.4..3.9}%.',
      commodities: ['Sugar'],
      geographies: ['India', 'Brazil'],
      topic: 'Policy',
    },
    {
      headline:
        'Palm oil {way:gains|loses} {n:2..5}% as Malaysian stocks {way?dip for third month|hit six-year high}',
      lead: 'Stocks at the end of last month came to {1.72..2.84} million mt, the industry board said {day}, {way?below|above} every estimate in a survey.',
      commodities: ['Palm Oil'],
      geographies: ['Malaysia', 'Indonesia'],
      topic: 'Inventories',
    },
    {
      headline: 'Black Sea wheat freight up {n:11..27}% after insurers redraw risk zone',
      lead: 'Coaster rates from {port} to Turkey rose to ${23..38}/mt on {day}, and some owners withdrew from the trade.',
      commodities: ['Wheat', 'Dry Freight'],
      geographies: ['Turkey', 'Europe'],
      topic: 'Freight',
    },
    {
      headline: 'Urea tops ${n:402..446}/mt as India returns with {1.5|2|2.5} million mt tender',
      lead: 'Producers in the Middle East raised offers on {day}, hours after the tender was announced, and European buyers paid up to keep cargoes.',
      commodities: ['Urea'],
      geographies: ['India', 'Middle East'],
      topic: 'Fertilizers',
    },
    {
      headline: 'Rice exporters undercut each other; Vietnam at ${n:348..382}/mt',
      lead: 'Prices in Ho Chi Minh City fell to their lowest since 2017 on {day} as the Philippines extended its import stop.',
      commodities: ['Rice'],
      geographies: ['Vietnam', 'Thailand'],
      topic: 'Trade Flows',
    },
    {
      headline: 'Drought leaves Argentine corn {n:9..22}% below trend, exchange says',
      lead: 'The grain exchange cut its estimate to {44..51} million mt on {day} and warned that late fields need rain within ten days.',
      commodities: ['Corn'],
      geographies: ['Argentina'],
      topic: 'Crops',
    },
  ],
  commentary: [
    {
      headline: 'Black Sea wheat: exporters {way:hold out|give way} before {nextMonth} program',
      lead: 'Offers for 12.5% protein wheat stood at ${226..241}/mt FOB on {day}, with buyers ${2..6}/mt lower and {no deals|a single deal} heard.',
      commodities: ['Wheat'],
      geographies: ['Europe'],
      topic: 'Wheat',
    },
    {
      headline:
        'Santos corn: basis {way:rises|falls} as elevators {way?compete for space|clear old crop}',
      lead: 'The premium for {nextMonth} shipment was heard at {42..88} cents/bu over futures on {day}.',
      commodities: ['Corn'],
      geographies: ['Brazil'],
      topic: 'Corn',
    },
  ],
  analysis: [
    {
      headline: 'One bad monsoon away: how thin the rice cushion really is',
      lead: 'World stocks look ample until you leave out the two countries that never sell them.',
      commodities: ['Rice'],
      geographies: ['Asia Pacific'],
      topic: 'Inventories',
    },
    {
      headline: 'Crush or ship? The {n:34..58} new plants that keep soybeans at home',
      lead: 'Demand for renewable diesel has turned the US Midwest from a seller of beans into a seller of oil, and of a mountain of meal.',
      commodities: ['Soybeans', 'Biofuels'],
      geographies: ['United States'],
      topic: 'Biofuels',
    },
  ],
  details: [
    'Lineups at {port} showed {14..47} vessels waiting to load {1.1..3.4} million mt, according to a shipping agency.',
    'Rainfall over the coming ten days should reach {15..60} mm, which would help late-planted fields more than the main crop.',
    '{^buyer} was expected to return to the market before the end of {nextMonth}.',
    '"Farmers sell when they need cash, and right now they do not," said an analyst at {company}.',
  ],
};

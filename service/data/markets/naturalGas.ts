/*
 * Holds the material of the gas desk, which is filed under European Gas but also covers the United
 * States, Turkey, Argentina and Egypt. A headline sets the facts and its lead repeats them: the
 * Norwegian outage draws `{n:14..38}` once, and the bare `{n}` in the lead gives the same loss of
 * flow. The paragraphs in `details` use neither `{n}` nor `{way}`, because they can follow any
 * story, even one that sets neither. The import is of a type alone and disappears when compiled,
 * so this object loads no other module.
 */
import type { Market } from './market';

/**
 * Alternatives are paired by position, even where the words seem to point the other way. In the
 * TTF story `rallies` goes with `turn colder`, `gained` and then `cut`, since a lower temperature
 * outlook lifts the price. Which side comes first is up to each story: storage starts with the
 * fall, so `slips below` at 63 gives `63% full` and `after a cold spell drained stocks`. Choices
 * can be nested: the US spot headline has three outer alternatives, the first with
 * `{gains|losses}` inside, which makes four possible texts. A bar within inner braces must not
 * split the outer choice.
 */
export const naturalGas: Market = {
  sector: 'European Gas',
  serviceLine: 'EGD',
  commodity: 'Natural Gas',
  goods: 'natural gas',
  words: {
    company: [
      'Elbtal Gas',
      'Northmoor Storage',
      'Vallis Energia',
      'Ostra Pipelines',
      'Fenwick Gas',
    ],
    hub: ['TTF', 'NBP', 'PEG', 'THE', 'PSV'],
    field: ['Troll', 'Gullfaks', 'Kollsnes', 'Nyhamna'],
  },
  benchmarks: [
    { symbol: 'GEG137', name: 'TTF day-ahead', unit: 'Eur/MWh', level: 33.4, decimals: 3 },
    { symbol: 'GEG174', name: 'TTF month-ahead', unit: 'Eur/MWh', level: 33.9, decimals: 3 },
    { symbol: 'GEG211', name: 'NBP day-ahead', unit: 'p/therm', level: 82.7, decimals: 2 },
    { symbol: 'GEG248', name: 'Henry Hub', unit: '$/MMBtu', level: 3.18, decimals: 3 },
  ],
  scenes: ['terminal', 'field', 'weather'],
  news: [
    {
      headline:
        'EU gas storage {way:slips below|passes} {n:58..91}% full, {way?two weeks earlier than last year|ahead of target}',
      lead: 'Underground gas sites in the European Union were {n}% full on {day}, operator data showed, {way?after a cold spell drained stocks|after a mild and windy fortnight}.',
      commodities: ['Natural Gas'],
      geographies: ['Europe', 'Germany'],
      topic: 'Storage',
    },
    {
      headline: 'Unplanned outage at {field} cuts Norwegian flows by {n:14..38} million cu m/d',
      lead: 'Deliveries from Norway fell by {n} million cu m/d on {day} after a process problem at {field}, the system operator said. The outage is due to last until {the weekend|the middle of next week}.',
      commodities: ['Natural Gas'],
      geographies: ['Norway', 'United Kingdom'],
      topic: 'Supply',
    },
    {
      headline:
        'TTF {way:rallies|tumbles} {n:4..9}% as weather models {way?turn colder|shed the frost}',
      lead: 'The benchmark European gas contract {way?gained|lost} {n}% on {day} after both main weather models {way?cut|raised} their temperature outlook for the first half of {nextMonth}.',
      commodities: ['Natural Gas'],
      geographies: ['Netherlands', 'Europe'],
      topic: 'TTF',
    },
    {
      headline:
        '{Germany drops storage levy, gas transit to Austria and Czechia rises|Gas transit through Germany up {11..26}% without storage levy}',
      lead: 'Exports from Germany to its eastern neighbours rose {11..26}% in the first week without the neutrality charge, flow data showed.',
      commodities: ['Natural Gas'],
      geographies: ['Germany', 'Poland'],
      topic: 'Policy',
    },
    {
      headline:
        'US gas output slips to {n:101.2..104.9} Bcf/d as pipeline work shuts in Permian wells',
      lead: 'Production across the Lower 48 states fell to {n} Bcf/d on {day}, the lowest in five weeks, as repairs on two lines held back gas in Texas and New Mexico.',
      commodities: ['Natural Gas'],
      geographies: ['United States'],
      topic: 'Supply',
    },
    {
      headline: 'Turkey and {company} sign {n:5..15}-year transit deal through Trakya',
      lead: 'The agreement gives {company} firm capacity of {1.2..3.8} billion cu m a year towards southeast Europe from next October, the parties said {day}.',
      commodities: ['Natural Gas'],
      geographies: ['Turkey', 'Greece'],
      topic: 'Contracts',
    },
    {
      headline: 'Industrial gas use in Italy climbs for a {third|fourth|fifth} month',
      lead: 'Italian factories burned {n:3..8}% more gas than a year ago in the latest month, led by ceramics and paper, grid data showed.',
      commodities: ['Natural Gas'],
      geographies: ['Italy'],
      topic: 'Demand',
    },
    {
      headline: 'Argentina opens second leg of Vaca Muerta line, exports to Brazil to follow',
      lead: 'A {n:230..570}-km extension brought into service {day} lets shale gas from Neuquén reach the northern grid and, by reversed flow, the Brazilian border.',
      commodities: ['Natural Gas'],
      geographies: ['Argentina', 'Brazil'],
      topic: 'Projects',
    },
    {
      headline:
        'Egypt {returns to gas imports|seeks up to {n:12..20} LNG cargoes} as demand outruns Zohr',
      lead: 'Egypt will take up to {n} LNG cargoes before the end of the season and pay a premium of ${0.70..1.60}/MMBtu to European prices, people close to the tender said.',
      commodities: ['Natural Gas', 'LNG'],
      geographies: ['Egypt'],
      topic: 'Trade Flows',
    },
  ],
  commentary: [
    {
      headline: 'European spot gas: prompt {way:softens on strong wind|firms on colder nights}',
      lead: 'Day-ahead gas at the {hub} {way?shed|added} Eur{0.310..1.240}/MWh on {day} as {way?gas-fired power demand dropped by a fifth|household demand rose above the seasonal norm}.',
      commodities: ['Natural Gas'],
      geographies: ['Europe'],
      topic: 'TTF',
    },
    {
      headline: 'UK gas: system {long|short} by {12..34} million cu m at midday',
      lead: 'The British balancing point opened {higher|lower} on {day} and then moved sideways, with interconnector exports to Belgium at {18..41} million cu m/d.',
      commodities: ['Natural Gas'],
      geographies: ['United Kingdom'],
      topic: 'NBP',
    },
    {
      headline:
        'US spot gas: {Northeast hubs lead {gains|losses}|West Texas prices turn negative again|Gulf Coast steady on LNG feedgas}',
      lead: 'Cash gas in New England moved by {18..92} cents/MMBtu on {day} while Henry Hub was {little changed|a few cents lower}.',
      commodities: ['Natural Gas'],
      geographies: ['United States'],
      topic: 'Henry Hub',
    },
  ],
  analysis: [
    {
      headline: 'Summer-winter spread: who fills the caverns when nobody is paid to?',
      lead: 'For the second year running, gas for the summer costs more than for the winter after it. Europe needs a new reason to store.',
      commodities: ['Natural Gas'],
      geographies: ['Europe'],
      topic: 'Storage',
    },
    {
      headline: 'Wind has become the main driver of daily gas prices. The data show how',
      lead: 'A gigawatt of wind moves the day-ahead price of gas by {n:9..16} euro cents. Five years ago the effect was too small to measure.',
      commodities: ['Natural Gas', 'Electricity'],
      geographies: ['Germany', 'United Kingdom'],
      topic: 'Power Generation',
    },
  ],
  details: [
    'Norwegian pipeline nominations stood at {288..341} million cu m/d, {3..12}% above the average of the past month.',
    'LNG sendout into the European grid was {268..392} million cu m/d, with {4..9} cargoes expected to berth in the coming seven days.',
    'Temperatures across northwest Europe are forecast {1.2..4.6} degrees Celsius {above|below} the norm until the end of next week.',
    '"The market trades the next model run and little else," said a gas trader at a German utility.',
    'The clean spark spread for a 50%-efficient plant in Germany was last seen at Eur{2.10..11.70}/MWh for the day ahead.',
  ],
};

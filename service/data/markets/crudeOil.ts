import type { Market } from './market';

export const crudeOil: Market = {
  sector: 'Crude Oil',
  serviceLine: 'PGA',
  commodity: 'Crude Oil',
  goods: 'crude oil',
  words: {
    company: [
      'Norhaven Energy',
      'Calder Petroleum',
      'Tamarel Resources',
      'Sable Ridge Oil',
      'Orinda Exploration',
      'Kestrel Upstream',
    ],
    grade: ['Forties', 'Bonny Light', 'Upper Zakum', 'WTI Midland', 'Murban', 'Cabinda', 'Oseberg'],
    buyer: ['a Chinese independent refiner', 'an Indian state refiner', 'a Korean refiner'],
    terminal: ['Basrah', 'Ceyhan', 'Fujairah', 'Hound Point', 'Corpus Christi', 'Bonny'],
  },
  benchmarks: [
    { symbol: 'PCA123', name: 'Dated Brent', unit: '$/b', level: 78.4, decimals: 2 },
    { symbol: 'PCX001', name: 'Dubai', unit: '$/b', level: 77.1, decimals: 2 },
    { symbol: 'PCA211', name: 'WTI Midland FOB USGC', unit: '$/b', level: 75.9, decimals: 2 },
    { symbol: 'PCA248', name: 'Forties', unit: '$/b', level: 78.1, decimals: 2 },
    { symbol: 'PCA285', name: 'Murban', unit: '$/b', level: 78.9, decimals: 2 },
  ],
  scenes: ['tanker', 'field', 'terminal'],
  news: [
    {
      headline: 'North Sea loading programs shrink to {n:1.62..1.88} million b/d for {nextMonth}',
      lead: 'The five North Sea grades that underpin Dated Brent will load {n} million b/d in {nextMonth}, the smallest program since the summer maintenance season, schedules seen {day} showed.',
      commodities: ['Crude Oil'],
      geographies: ['United Kingdom', 'Norway'],
      topic: 'Dated Brent',
    },
    {
      headline: 'Force majeure lifted at {terminal} after {n:4..11}-day outage',
      lead: 'Crude exports from {terminal} resumed {day} after repairs to a single-point mooring that had halted loadings for {n} days, two shipping agents said.',
      commodities: ['Crude Oil'],
      geographies: ['Middle East'],
      topic: 'Supply',
    },
    {
      headline:
        'Indian refiners {turn to West Africa|book {n:4..8} million barrels from West Africa} as Dubai-linked barrels firm',
      lead: 'At least {n} million barrels of Nigerian and Angolan crude have been sold to Indian buyers for {nextMonth} loading, traders said, as Middle Eastern grades lost their usual discount.',
      commodities: ['Crude Oil'],
      geographies: ['India', 'Nigeria', 'Angola'],
      topic: 'Trade Flows',
    },
    {
      headline: 'US crude stocks {way:draw|build} {n:2.1..6.8} million barrels, against forecasts',
      lead: 'Commercial crude inventories in the United States {way?fell|rose} by {n} million barrels in the latest reporting week, while analysts had looked for a {way?build|draw}, official data showed {day}.',
      commodities: ['Crude Oil'],
      geographies: ['United States'],
      topic: 'Inventories',
    },
    {
      headline:
        '{company} makes final investment decision on {n:90,000|120,000|180,000} b/d Guyana project',
      lead: '{company} will develop a further deepwater discovery off Guyana, with first oil due in three years and a plateau of {n} b/d, the company said {day}.',
      commodities: ['Crude Oil'],
      geographies: ['Guyana'],
      topic: 'Projects',
    },
    {
      headline:
        '{Producers keep output targets unchanged into {nextMonth}, delegates say|No change to oil output targets before {nextMonth} meeting}',
      lead: 'Ministers of the producer group agreed {day} to leave production targets where they are for another month, citing seasonally weak demand, three delegates said.',
      commodities: ['Crude Oil'],
      geographies: ['Global', 'Saudi Arabia'],
      topic: 'Supply',
    },
    {
      headline:
        'Kazakh transit through Black Sea slows as storms close Novorossiisk for {n:3..6} days',
      lead: 'Loadings of CPC Blend have slipped by up to {n} days after gale-force winds kept tankers off the Black Sea moorings, according to port agents.',
      commodities: ['Crude Oil', 'Tankers'],
      geographies: ['Europe', 'Turkey'],
      topic: 'Trade Flows',
    },
    {
      headline:
        "China's independent refiners {slow purchases|skip {nextMonth} cargoes|run down stocks} as margins fall below zero",
      lead: 'Refiners in Shandong cut their buying of seaborne crude by about {n:12..24}% this month as diesel margins turned negative and new import quotas were still awaited.',
      commodities: ['Crude Oil', 'Refined Products'],
      geographies: ['China'],
      topic: 'Refining',
    },
    {
      headline: 'Iraq awards {n:3..7} exploration blocks in western desert round',
      lead: 'Iraq signed initial contracts {day} for {n} blocks along its western border, with {company} taking the largest share, the oil ministry said.',
      commodities: ['Crude Oil'],
      geographies: ['Iraq'],
      topic: 'Projects',
    },
    {
      headline:
        'Canadian heavy discount {way:narrows|widens} to ${n:10.40..14.90}/b as new pipeline space {way?fills|stays empty}',
      lead: 'Western Canadian Select at Hardisty traded at ${n}/b under WTI on {day}, its {way?narrowest|widest} discount in six weeks.',
      commodities: ['Crude Oil'],
      geographies: ['Canada', 'United States'],
      topic: 'Differentials',
    },
    {
      headline: 'Brazilian presalt exports hit record {n:1.84..2.12} million b/d',
      lead: 'Brazil shipped {n} million b/d of crude last month, the most on record, as two new production vessels ramped up in the Santos Basin.',
      commodities: ['Crude Oil'],
      geographies: ['Brazil', 'China'],
      topic: 'Trade Flows',
    },
    {
      headline: 'Libya eyes {n:1.45..1.60} million b/d by year-end as eastern fields return',
      lead: 'Libyan output has recovered to within {5..9}% of its pre-shutdown level and could reach {n} million b/d by the end of the year, a senior oil official said {day}.',
      commodities: ['Crude Oil'],
      geographies: ['Libya'],
      topic: 'Supply',
    },
    {
      headline: 'Floating storage off Singapore {way:falls|climbs} {n:14..31}% in a week',
      lead: 'About {38..52} million barrels of crude were held on tankers off Singapore and Malaysia on {day}, {n}% {way?less|more} than a week earlier, tracking data showed.',
      commodities: ['Crude Oil', 'Tankers'],
      geographies: ['Singapore', 'Malaysia'],
      topic: 'Inventories',
    },
  ],
  commentary: [
    {
      headline:
        'North Sea crude: {{grade} offers meet thin buying interest|{grade} sells at {nextMonth} high|buyers hold out for {nextMonth}}',
      lead: 'North Sea differentials were {steady|softer|firmer} on {day} as {3..6} cargoes were offered and only {one|two} found a bid before the close.',
      commodities: ['Crude Oil'],
      geographies: ['United Kingdom', 'Norway'],
      topic: 'Dated Brent',
    },
    {
      headline:
        'Middle East sour crude: Dubai structure {way:flips to backwardation|eases further|holds near parity}',
      lead: 'The spread between the first and third Dubai months {way?rose to a premium|narrowed again|was little changed} on {day}, with {8..19} partials traded in the assessment window.',
      commodities: ['Crude Oil'],
      geographies: ['Middle East', 'Singapore'],
      topic: 'Dubai',
    },
    {
      headline:
        'West African crude: {nextMonth} {overhang of Angolan cargoes clears slowly|Nigerian program sells out early|offers edge lower}',
      lead: 'Some {8..14} Angolan cargoes for {nextMonth} loading were still without a home on {day}, traders said, with sellers reluctant to cut official prices.',
      commodities: ['Crude Oil'],
      geographies: ['Angola', 'Nigeria'],
      topic: 'Differentials',
    },
    {
      headline:
        'US Gulf Coast crude: {export demand lifts WTI Midland for a {second|third|fourth} day|Midland slips as tanker rates climb|quiet docks, firm prices}',
      lead: 'Midland barrels at the US Gulf Coast gained {8..35} cents/b against the front-month swap as European buyers covered {nextMonth} needs.',
      commodities: ['Crude Oil'],
      geographies: ['United States'],
      topic: 'Differentials',
    },
  ],
  analysis: [
    {
      headline: 'Why the light-sweet premium has vanished, and what brings it back',
      lead: 'Refiners that spent a decade paying up for light crude now pay for heavy. A wave of new condensate, sour cuts and changing product demand explain most of the turn.',
      commodities: ['Crude Oil'],
      geographies: ['Global'],
      topic: 'Differentials',
    },
    {
      headline: 'The tankers that set the price: freight has become half of the crude arbitrage',
      lead: 'A barrel moved from the US Gulf to Rotterdam now spends more of its margin on ships than on oil. That changes who sets the marginal price in Europe.',
      commodities: ['Crude Oil', 'Tankers'],
      geographies: ['Europe', 'United States'],
      topic: 'Trade Flows',
    },
    {
      headline: 'Spare capacity: the {n:4.8..5.6} million b/d that nobody wants to count',
      lead: 'On paper the world holds {n} million b/d of unused capacity. How much of it could flow within ninety days is another question.',
      commodities: ['Crude Oil'],
      geographies: ['Global', 'Middle East'],
      topic: 'Supply',
    },
  ],
  details: [
    '{^buyer} was heard to have taken a cargo of {grade} at a premium of ${0.40..2.90}/b to {benchmark}, delivered, although the deal could not be confirmed.',
    'Refinery runs in northwest Europe are expected to slip by {150,000|220,000|340,000} b/d over the next month as three plants begin planned work.',
    'Loadings at {terminal} averaged {0.72..1.65} million b/d over the past four weeks, according to tracking data, {3..14}% above the same period last year.',
    'Traders pointed to a firmer freight market, with a Suezmax voyage from West Africa to northwest Europe now costing about ${1.60..2.80}/b.',
    'The front-month intermonth spread was last seen at {18..74} cents/b, a structure that makes holding barrels in tank expensive.',
  ],
};

/*
 * Gives the power desk its names, benchmarks and story patterns, with carbon and hydrogen covered
 * beside electricity. Prices in the texts are ranges typed in by hand and are not derived from
 * `level`: the carbon headline draws 66 to 78 around the allowance's 72.4, and German baseload
 * draws 58 to 112 around 84.6. Whoever changes a `level` must move these ranges too, or stories
 * and prices drift apart. No story sets `symbol`, so none is bound to one of the four benchmarks.
 */
import type { Market } from './market';

/**
 * The German power story shows how one draw steers a whole text: `slides` brings `{31..46} GW of
 * wind`, `lower` and `at a discount`, while `climbs` brings calm weather, `higher` and a premium
 * of Eur 6 to 24. A range inside an alternative matters only when that side is taken. In the
 * Polish story `{9|11|14}th` is a list because the ending is fixed; a range reaching 21 or 22
 * would print `21th`. `{country2}` has no list of its own in `words`, and its sentence makes sense
 * only if it names another country than `{country}`.
 */
export const power: Market = {
  sector: 'European Power',
  serviceLine: 'EPD',
  commodity: 'Electricity',
  goods: 'electricity',
  words: {
    company: ['Lumina Grid', 'Rheinau Power', 'Skagen Vind', 'Iberluz', 'Northgate Electric'],
    country: ['France', 'Germany', 'Spain', 'Great Britain', 'the Netherlands'],
    reactor: ['Cattenom 3', 'Doel 4', 'Golfech 1', 'Ringhals 4', 'Cruas 2'],
  },
  benchmarks: [
    {
      symbol: 'EPW137',
      name: 'German baseload day-ahead',
      unit: 'Eur/MWh',
      level: 84.6,
      decimals: 2,
    },
    {
      symbol: 'EPW174',
      name: 'French baseload day-ahead',
      unit: 'Eur/MWh',
      level: 71.2,
      decimals: 2,
    },
    { symbol: 'EPW211', name: 'UK baseload day-ahead', unit: 'GBP/MWh', level: 79.8, decimals: 2 },
    { symbol: 'EPW248', name: 'EU Allowance Dec', unit: 'Eur/mt', level: 72.4, decimals: 2 },
  ],
  scenes: ['grid', 'weather'],
  news: [
    {
      headline: 'French nuclear output back above {n:44..52} GW as {reactor} returns',
      lead: 'The restart of {reactor} on {day} lifted available nuclear capacity in France to {n} GW, {3..11}% more than a year ago.',
      commodities: ['Electricity'],
      geographies: ['France'],
      topic: 'Nuclear',
    },
    {
      headline: 'Negative power prices hit {n:9..15} hours in a day across central Europe',
      lead: 'Strong sun and weak holiday demand pushed day-ahead prices below zero for {n} hours on {day}, from Belgium to Hungary.',
      commodities: ['Electricity'],
      geographies: ['Germany', 'Belgium', 'Europe'],
      topic: 'Renewables',
    },
    {
      headline: '{company} wins seabed for {n:1.2..3.0} GW of floating wind off Norway',
      lead: 'The licence round closed {day} with {three|four|five} bidders; {company} offered the lowest support price, the energy ministry said.',
      commodities: ['Electricity'],
      geographies: ['Norway'],
      topic: 'Renewables',
    },
    {
      headline:
        'Carbon {way:jumps past|falls below} Eur{n:66..78}/mt after auction {way?clears strong|disappoints}',
      lead: 'EU allowances for December traded at Eur{n}/mt on {day}, {way?up|down} {1.2..4.8}% on the day, as funds {way?added to|trimmed} their positions.',
      commodities: ['Carbon'],
      geographies: ['Europe'],
      topic: 'Carbon',
    },
    {
      headline:
        'Spain to {pay batteries for standing by|buy {n:2.4..5.5} GW of standby power} under new capacity market',
      lead: 'The first auction, planned for {nextMonth}, will seek {n} GW of firm capacity, and storage of four hours or more may take part.',
      commodities: ['Electricity'],
      geographies: ['Spain'],
      topic: 'Policy',
    },
    {
      headline: 'Nordic reservoirs at {n:61..88}% as autumn rain skips the south',
      lead: 'Hydropower stocks in Norway and Sweden stood at {n}% of capacity on {day}, with the gap between the wet north and the dry south the widest in years.',
      commodities: ['Electricity'],
      geographies: ['Norway'],
      topic: 'Hydro',
    },
    {
      headline: 'Polish grid orders {n:1.1..3.6} GW of solar to switch off at noon',
      lead: 'The operator curtailed solar farms for {three|four|five} hours on {day} to keep the system balanced, the {9|11|14}th time this year.',
      commodities: ['Electricity'],
      geographies: ['Poland'],
      topic: 'Renewables',
    },
    {
      headline: 'Hydrogen backbone: {company} books first {n:0.4..1.8} GW of capacity',
      lead: '{company} signed for {n} GW of pipeline capacity between Rotterdam and the Ruhr, the first binding booking on the network.',
      commodities: ['Hydrogen'],
      geographies: ['Netherlands', 'Germany'],
      topic: 'Hydrogen',
    },
  ],
  commentary: [
    {
      headline:
        'German power: day-ahead {way:slides|climbs} on {way?{31..46} GW of wind|calm, cold weather}',
      lead: 'Baseload for the day ahead was last heard {way?lower|higher} at Eur{58..112}/MWh on {day}, with peak hours {way?at a discount|at a premium of Eur{6..24}/MWh}.',
      commodities: ['Electricity'],
      geographies: ['Germany'],
      topic: 'Day-ahead',
    },
    {
      headline:
        'French power: {evening ramp keeps peak contracts supported|nuclear return weighs on the week|imports from Spain run at their limit}',
      lead: 'The front-week peak contract in France rose by Eur{1.10..6.40}/MWh on {day}, as imports from Spain ran at their limit of {2.6..3.1} GW.',
      commodities: ['Electricity'],
      geographies: ['France', 'Spain'],
      topic: 'Day-ahead',
    },
  ],
  analysis: [
    {
      headline: 'Four hours are not enough: what batteries do to the evening price',
      lead: 'Europe will connect {n:28..41} GW of batteries in two years. Our model shows the evening peak shrinking fast, and then not at all.',
      commodities: ['Electricity'],
      geographies: ['Europe'],
      topic: 'Storage',
    },
    {
      headline: 'Data centers ask for {n:38..64} GW. How much of it is real?',
      lead: 'Grid operators count every request, developers send the same one to five of them. We tried to take out the duplicates.',
      commodities: ['Electricity'],
      geographies: ['United States', 'Europe'],
      topic: 'Demand',
    },
  ],
  details: [
    'Wind output in Germany is forecast to average {11..39} GW over the coming week, against a seasonal norm of {21..24} GW.',
    'Cross-border flows ran from {country} to {country2} for most of the day, at up to {1.4..4.2} GW.',
    'The front-year baseload contract settled at Eur{78.10..94.60}/MWh, {a third straight gain|its lowest since early autumn}.',
    '"Solar sets the price at noon and gas sets it at six," said a portfolio manager at {company}.',
  ],
};

/*
 * Describes the shipping market as plain data, with no logic of its own. Article texts start from
 * the patterns here: createArticles deals out the news, commentary and analysis stories, compose
 * fills in their headline and lead, and writeBody draws facts from the details and picture kinds
 * from the scenes. The word lists feed placeholders such as {vessel} and {port}, so a list and the
 * patterns that name it must change together. The benchmark symbols are the keys under which
 * compose and writeBody ask the archive for prices, and makeLeftMenu derives its topics from the
 * news and commentary stories.
 */
import type { Market } from './market';

/**
 * Alternatives that share the name way keep one order: the first of a pair tells one story (leap,
 * tonnage list thins, only nine) and the second its opposite (plunge, ballasters arrive, more than
 * thirty), so swapping a single pair would make an article contradict itself. A number named in a
 * headline, such as {n:3.9..5.1} for bunker sales, comes back as {n} in the lead, which relies on
 * compose writing the headline first. The strings are in single quotes, so ${92..138} is a dollar
 * sign before a placeholder and not an interpolation; backticks would break it.
 */
export const shipping: Market = {
  sector: 'Shipping',
  serviceLine: 'SHP',
  commodity: 'Shipping',
  goods: 'freight',
  words: {
    company: [
      'Argosy Maritime',
      'Helmsdale Tankers',
      'Blue Meridian Lines',
      'Orsa Bulk',
      'Tidewell',
    ],
    vessel: ['VLCC', 'Suezmax', 'Aframax', 'LR2', 'Capesize', 'Panamax'],
    port: ['Fujairah', 'Singapore', 'Rotterdam', 'Houston', 'Gibraltar', 'Algeciras', 'Zhoushan'],
  },
  benchmarks: [
    { symbol: 'SHP137', name: 'Marine Fuel 0.5% Singapore', unit: '$/mt', level: 512, decimals: 2 },
    { symbol: 'SHP174', name: 'Marine Fuel 0.5% Rotterdam', unit: '$/mt', level: 478, decimals: 2 },
    { symbol: 'SHP211', name: 'VLCC Persian Gulf-China', unit: '$/mt', level: 14.9, decimals: 2 },
    { symbol: 'SHP248', name: 'Capesize Brazil-China', unit: '$/wmt', level: 23.4, decimals: 2 },
  ],
  scenes: ['tanker', 'terminal'],
  news: [
    {
      headline:
        '{vessel} rates {way:leap|plunge} {n:12..36}% in two days as {way?tonnage list thins|ballasters arrive}',
      lead: 'The benchmark voyage was fixed at Worldscale {58..117} on {day}, brokers said, with {way?only nine|more than thirty} ships free to load this fortnight.',
      commodities: ['Tankers'],
      geographies: ['Middle East', 'China'],
      topic: 'Tankers',
    },
    {
      headline: 'Suez transits rise to {n:34..47} a day as carriers test the Red Sea',
      lead: '{company} sent {two|three} ships through the canal on {day}, its first in more than a year, and said each voyage would be decided on its own.',
      commodities: ['Shipping'],
      geographies: ['Egypt', 'Middle East'],
      topic: 'Chokepoints',
    },
    {
      headline: 'Bunker sales in {port} {way:hit record|drop to} {n:3.9..5.1} million mt',
      lead: 'Marine fuel sales in {port} reached {n} million mt last month, port data showed {day}, with biofuel blends at {2.1..4.7}% of the total.',
      commodities: ['Bunker Fuel'],
      geographies: ['Singapore'],
      topic: 'Bunkers',
    },
    {
      headline: 'Fog closes Houston Ship Channel for {n:18..52} hours',
      lead: 'Pilots suspended boardings on {day} and {61..118} vessels are waiting to enter or leave, the coast guard said.',
      commodities: ['Tankers', 'Refined Products'],
      geographies: ['United States'],
      topic: 'Logistics',
    },
    {
      headline: '{company} orders {n:4..10} ammonia-ready {vessel}s in Korea',
      lead: 'The ships cost ${92..138} million each and will be delivered from {2028|2029}, the owner said {day}.',
      commodities: ['Shipping', 'Ammonia'],
      geographies: ['South Korea'],
      topic: 'Newbuildings',
    },
    {
      headline:
        '{IMO members delay vote on carbon price for ships by a year|Carbon price for ships put off as IMO vote splits members}',
      lead: 'The adjournment passed by {n:6..11} votes on {day} and leaves owners without a rule on which fuels to order for.',
      commodities: ['Shipping', 'Carbon'],
      geographies: ['Global', 'United Kingdom'],
      topic: 'Policy',
    },
    {
      headline:
        'Pilots’ strike halts tanker traffic in {Le Havre|Antwerp|Dunkirk} for {n:24|48|72} hours',
      lead: 'The action began at midnight {day} and affects {14..33} ships; refiners said stocks were enough for the coming days.',
      commodities: ['Tankers'],
      geographies: ['France', 'Belgium'],
      topic: 'Logistics',
    },
  ],
  commentary: [
    {
      headline:
        'Dirty tankers: {vessel} owners {way:hold firm|concede} as cargoes {way?keep coming|dry up}',
      lead: 'Charterers put {way?seven|two} ships on subjects on {day}, at {way?higher|lower} rates than last done.',
      commodities: ['Tankers'],
      geographies: ['Middle East', 'Europe'],
      topic: 'Tankers',
    },
    {
      headline: 'Bunkers: delivery times in {port} stretch to {n:6..13} days',
      lead: 'Suppliers in {port} quoted prompt low sulfur fuel at premiums of ${6..24}/mt on {day} as barge schedules filled.',
      commodities: ['Bunker Fuel'],
      geographies: ['Singapore', 'Netherlands'],
      topic: 'Bunkers',
    },
    {
      headline:
        'Dry bulk: Capesize market {way:turns up|pauses} on {way?fresh ore cargoes|holiday calm}',
      lead: 'The voyage from Tubarao to Qingdao was assessed at ${20.10..27.80}/wmt on {day}.',
      commodities: ['Dry Freight'],
      geographies: ['Brazil', 'China'],
      topic: 'Dry Freight',
    },
  ],
  analysis: [
    {
      headline: 'Older, slower, richer: the fleet that should have been scrapped',
      lead: 'One tanker in {n:5..8} is now over twenty years old. High earnings keep them sailing, and keep insurers awake.',
      commodities: ['Tankers'],
      geographies: ['Global'],
      topic: 'Fleet',
    },
  ],
  details: [
    'Some {21..64} {vessel}s are due in the region over the next ten days, position lists showed.',
    'Bunker prices in {port} added ${110000..390000} to the cost of a round voyage compared with a year ago.',
    '"You do not fix today what you can fix cheaper on Monday," said a chartering manager.',
    'Average waiting time at {port} was {1.4..6.8} days, {longer|shorter} than the month before.',
  ],
};

/*
 * Supplies the base metals desk with names, price levels and story texts, as one plain object that
 * `markets` places sixth among the desks. The texts are patterns: `{mine}`, `{warehouse}` and
 * `{company}` draw on the lists in `words`, while `{n:…}` and `{way:…}` in a headline name a value
 * that the lead can take up again. Headline and lead therefore belong together and have to be
 * filled in with the same draws. `{day}` and `{nextMonth}` have no list here, so the code that
 * expands the patterns must supply them.
 */
import type { Market } from './market';

/**
 * The alternatives of `{way?…|…}` follow the order of `{way:…|…}`, so a story must keep one order
 * throughout. If the lithium headline takes `rebounds`, it goes on with `halts spodumene mine`,
 * and the lead says `rose` and `rushing to cover needs`; swapping one pair would make the price
 * rise on a restart. The strings need plain quotes: in `${12..64}` the dollar sign is text before
 * a pattern, but in backticks TypeScript would read an expression. Amounts with a thousands comma
 * are lists, as in `180,000|240,000|310,000`, while `{1200..9800}` is a range in bare digits.
 */
export const metals: Market = {
  sector: 'Metals',
  serviceLine: 'MTL',
  commodity: 'Non-Ferrous Metals',
  goods: 'base metals',
  words: {
    company: [
      'Altiplano Cobre',
      'Verdant Lithium',
      'Kivu Metals',
      'Ardent Aluminium',
      'Sorowa Nickel',
    ],
    mine: ['Quebrada Alta', 'Los Cardones', 'Mount Ellery', 'Kasanga', 'Weda South'],
    warehouse: ['Port Klang', 'Rotterdam', 'Busan', 'New Orleans', 'Gwangyang'],
  },
  benchmarks: [
    { name: 'Copper cash', unit: '$/mt', level: 9842, decimals: 0 },
    { name: 'Aluminum cash', unit: '$/mt', level: 2618, decimals: 0 },
    { name: 'Nickel cash', unit: '$/mt', level: 15_480, decimals: 0 },
    { name: 'Lithium carbonate CIF North Asia', unit: '$/mt', level: 10_350, decimals: 0 },
    { name: 'Zinc cash', unit: '$/mt', level: 2874, decimals: 0 },
  ],
  scenes: ['mine'],
  news: [
    {
      headline: 'Strike vote at {mine} puts {n:180,000|240,000|310,000} mt/year of copper at risk',
      lead: 'Workers at {company}’s {mine} mine rejected a wage offer {day}; mediation now has {five|ten} days to avert a stoppage.',
      commodities: ['Copper'],
      geographies: ['Chile'],
      topic: 'Supply',
    },
    {
      headline: 'Copper treatment charges sink to minus ${n:18..46}/mt, smelters pay for ore',
      lead: 'Chinese smelters accepted negative terms for a {third|fourth} spot tender in a row, the clearest sign yet that concentrate is short.',
      commodities: ['Copper'],
      geographies: ['China'],
      topic: 'Smelting',
    },
    {
      headline: 'Jakarta cuts nickel ore quotas by {n:12..28}% for next year',
      lead: 'The mining ministry approved {240..290} million mt of ore, less than smelters asked for, two people who saw the list said {day}.',
      commodities: ['Nickel'],
      geographies: ['Indonesia'],
      topic: 'Policy',
    },
    {
      headline:
        'Lithium {way:rebounds|extends fall} as {company} {way?halts spodumene mine|restarts brine plant}',
      lead: 'Carbonate delivered to North Asia {way?rose|fell} {n:2.1..7.4}% on {day} in active trade, with converters {way?rushing to cover needs|in no hurry to buy}.',
      commodities: ['Lithium'],
      geographies: ['Australia', 'Chile', 'China'],
      topic: 'Battery Metals',
    },
    {
      headline: 'Aluminum queue at {warehouse} lengthens to {n:54..171} days',
      lead: 'Metal ordered out of exchange warehouses in {warehouse} now takes {n} days to leave, adding to premiums that consumers pay on top of the exchange price.',
      commodities: ['Aluminum'],
      geographies: ['Malaysia', 'South Korea'],
      topic: 'Inventories',
    },
    {
      headline: 'Cobalt export ban extended by {three|four} months, prices up {n:9..24}%',
      lead: 'Kinshasa kept its stop on cobalt shipments in place {day} and promised quotas from {nextMonth}; traders rushed to secure metal in bond.',
      commodities: ['Cobalt'],
      geographies: ['Africa'],
      topic: 'Policy',
    },
    {
      headline: 'Zinc smelter in {Belgium|Norway|South Korea} to run at {n:50..75}% on power costs',
      lead: 'The cut removes about {4,000|6,500|9,000} mt of refined zinc a month from a market that was expected to be in surplus.',
      commodities: ['Zinc'],
      geographies: ['Europe'],
      topic: 'Smelting',
    },
    {
      headline: 'Panama and {company} open talks on idled copper mine',
      lead: 'An audit of the site is due in {nextMonth}, the government said {day}, the first formal step since operations stopped.',
      commodities: ['Copper'],
      geographies: ['Panama'],
      topic: 'Supply',
    },
  ],
  commentary: [
    {
      headline: 'Copper: cash to three-month spread {way:tightens|loosens} into the prompt date',
      lead: 'The nearby spread was last seen at {way?${12..64}/mt backwardation|${9..51}/mt contango} on {day}, as {one large holder|several banks} adjusted positions.',
      commodities: ['Copper'],
      geographies: ['Global'],
      topic: 'Copper',
    },
    {
      headline: 'Aluminum premiums: US Midwest {way:sets new high|comes off the top}',
      lead: 'Spot P1020 in the Midwest was assessed {way?up|down} {0.25..1.80} cents/lb on {day}, with truck availability {better|worse} than last week.',
      commodities: ['Aluminum'],
      geographies: ['United States'],
      topic: 'Aluminum',
    },
  ],
  analysis: [
    {
      headline: 'Where the next {n:6..9} million mt of copper should come from',
      lead: 'Only {11|14|17} large projects can still be ready by 2035. We ranked them by cost, water and neighbours.',
      commodities: ['Copper'],
      geographies: ['Global', 'Chile'],
      topic: 'Projects',
    },
    {
      headline: 'Sodium cells are here. Lithium does not need to panic, yet',
      lead: 'A cheaper battery without lithium has found its first customers. It takes the bottom of the market and leaves the top alone.',
      commodities: ['Lithium'],
      geographies: ['China'],
      topic: 'Battery Metals',
    },
  ],
  details: [
    'On-warrant stocks fell by {1200..9800} mt, most of it in {warehouse}, exchange data showed.',
    '"We have not seen a bid for spot metal in three days," said a trader in Shanghai. "Then five came in an hour."',
    'The {mine} operation produced {62000..214000} mt in the first nine months of the year, {2..13}% below plan.',
    'Physical premiums in {warehouse} were heard at ${68..174}/mt, {steady|a little higher|a little lower} on the week.',
  ],
};

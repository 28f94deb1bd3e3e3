import type { Market } from './market';

export const lng: Market = {
  sector: 'LNG',
  serviceLine: 'LNG',
  commodity: 'LNG',
  goods: 'LNG',
  words: {
    company: [
      'Aurelis LNG',
      'Pacific Lantern',
      'Gulfmere Gas',
      'Tethys Liquefaction',
      'Coral Bay LNG',
    ],
    plant: ['Sabine Pass', 'Bintulu', 'Ras Laffan', 'Gladstone', 'Hammerfest', 'Bonny Island'],
    buyer: [
      'a Japanese utility',
      'a Thai importer',
      'a Spanish portfolio player',
      'an Indian city-gas firm',
    ],
  },
  benchmarks: [
    { symbol: 'LNG137', name: 'JKM', unit: '$/MMBtu', level: 11.85, decimals: 3 },
    { symbol: 'LNG174', name: 'Northwest Europe DES', unit: '$/MMBtu', level: 10.92, decimals: 3 },
    { symbol: 'LNG211', name: 'Gulf Coast Marker', unit: '$/MMBtu', level: 10.14, decimals: 3 },
    { symbol: 'LNG248', name: 'West India DES', unit: '$/MMBtu', level: 11.58, decimals: 3 },
  ],
  scenes: ['tanker', 'terminal'],
  news: [
    {
      headline: '{plant} train {1|2|3|4} trips, {n:2..5} cargoes at risk',
      lead: 'A liquefaction train at {plant} went offline {day} after a power failure, and up to {n} cargoes may load late, two offtakers said.',
      commodities: ['LNG'],
      geographies: ['Global'],
      topic: 'Supply',
    },
    {
      headline: '{^buyer} signs for {n:0.6..2.2} million mt/year from {company}',
      lead: '{company} will deliver {n} million mt of LNG a year to {buyer} for {10|15|20} years from {2028|2029|2030}, with prices linked {to crude oil|to Henry Hub|half to gas and half to oil}.',
      commodities: ['LNG'],
      geographies: ['Asia Pacific'],
      topic: 'Contracts',
    },
    {
      headline: 'LNG carriers sail around the Cape as Panama wait reaches {n:9..17} days',
      lead: 'Ships without a booked slot now wait {n} days at the Panama Canal, and {five|seven|nine} laden carriers have turned towards the Cape of Good Hope this week.',
      commodities: ['LNG', 'Tankers'],
      geographies: ['Panama', 'Japan'],
      topic: 'Freight',
    },
    {
      symbol: 'LNG137',
      headline:
        'JKM {change} at {level} as buyers weigh {restocking|cold forecasts} against full tanks',
      lead: 'Spot LNG delivered to Northeast Asia was assessed at {level} on {assessed}, {change} from the previous session.',
      commodities: ['LNG'],
      geographies: ['Japan', 'South Korea'],
      topic: 'JKM',
    },
    {
      headline: 'Germany charters {second|third} floating terminal for Baltic port',
      lead: 'The unit can send out {n:5..8} billion cu m of gas a year and should be moored before next winter, the economy ministry said {day}.',
      commodities: ['LNG', 'Natural Gas'],
      geographies: ['Germany'],
      topic: 'Projects',
    },
    {
      headline: 'Indonesia redirects {n:6..14} cargoes to domestic buyers',
      lead: 'The move will keep power stations on Java supplied through the dry season, the energy ministry said, and leaves regular customers looking for replacements.',
      commodities: ['LNG'],
      geographies: ['Indonesia', 'Japan'],
      topic: 'Policy',
    },
    {
      headline:
        'Spot charter rates for LNG carriers halve in a month to ${n:24,000|31,000|38,000}/day',
      lead: 'A two-stroke carrier in the Atlantic was available for ${n} a day on {day} as newbuildings outpace new liquefaction plants.',
      commodities: ['LNG', 'Tankers'],
      geographies: ['Global'],
      topic: 'Freight',
    },
    {
      headline:
        'Mozambique LNG project {resumes work under tighter security|calls contractors back to Cabo Delgado}',
      lead: 'Contractors have returned to the site in Cabo Delgado and {company} now sees first exports in {2029|2030}, executives told a conference {day}.',
      commodities: ['LNG'],
      geographies: ['Africa'],
      topic: 'Projects',
    },
    {
      headline: 'Bangladesh cancels tender after offers come in above ${n:12..15}/MMBtu',
      lead: 'Only {two|three} suppliers made offers for the {nextMonth} cargo, all of them above the budget, an official said.',
      commodities: ['LNG'],
      geographies: ['Asia Pacific'],
      topic: 'Demand',
    },
  ],
  commentary: [
    {
      headline:
        'Asian LNG: {nextMonth} bids {way:creep up|fade} on {way?cold forecasts|high stocks}',
      lead: 'Bids for cargoes delivered in the first half of {nextMonth} were {3..18} cents/MMBtu {way?higher|lower} on {day}, with {three|four|six} parties active on the screen.',
      commodities: ['LNG'],
      geographies: ['Japan', 'South Korea', 'China'],
      topic: 'JKM',
    },
    {
      headline: 'Atlantic LNG: European discount to TTF {way:narrows|widens}',
      lead: 'Cargoes for northwest Europe were heard {22..61} cents/MMBtu below the Dutch hub on {day}, as terminal slots {way?freed up|filled}.',
      commodities: ['LNG'],
      geographies: ['Europe'],
      topic: 'Northwest Europe',
    },
  ],
  analysis: [
    {
      headline: 'The coming LNG wave in one table: {n:170..210} million mt/year by 2030',
      lead: 'Plants under construction will add {n} million mt a year of capacity. We look at who has sold it, who has not, and what breaks first if demand disappoints.',
      commodities: ['LNG'],
      geographies: ['Global'],
      topic: 'Projects',
    },
    {
      headline: 'Oil-linked or hub-linked? The slope tells who needs whom',
      lead: 'New contracts are signed at slopes near {n:12.1..12.9}% of Brent, the lowest in a decade. Buyers have learned to wait.',
      commodities: ['LNG'],
      geographies: ['Asia Pacific'],
      topic: 'Contracts',
    },
  ],
  details: [
    'The arbitrage from the US Gulf to Northeast Asia was {open by {12..48}|closed by {8..39}} cents/MMBtu for {nextMonth}, after freight and boil-off.',
    'Inventories at Japanese utilities stood at {1.78..2.44} million mt in the latest week, close to the five-year average.',
    '"Everyone has a cargo to optimise and nobody has one to sell," said a London-based trader.',
    'About {31..44} carriers are due at European terminals over the next two weeks, tracking data showed.',
    '{^buyer} is also seeking {one|two} cargoes for {nextMonth} through a tender that closes next week.',
  ],
};

import type { Market } from './market';

export const chemicals: Market = {
  sector: 'Chemicals',
  serviceLine: 'CHM',
  commodity: 'Chemicals',
  goods: 'chemicals',
  words: {
    company: ['Polyrhen', 'Bayfront Olefins', 'Quimbra', 'Jinhai Chemical', 'Estuary Polymers'],
    site: ['Antwerp', 'Geleen', 'Daesan', 'Freeport', 'Map Ta Phut', 'Zhanjiang'],
    resin: ['HDPE film', 'LLDPE film', 'LDPE film'],
  },
  benchmarks: [
    {
      symbol: 'CHM137',
      name: 'Ethylene CFR NE Asia',
      unit: '$/mt',
      level: 838,
      decimals: 0,
      commodity: 'Ethylene',
    },
    {
      symbol: 'CHM174',
      name: 'Propylene FD NWE',
      unit: 'Eur/mt',
      level: 872,
      decimals: 0,
      commodity: 'Propylene',
    },
    {
      symbol: 'CHM211',
      name: 'HDPE film CFR FE Asia',
      unit: '$/mt',
      level: 884,
      decimals: 0,
      commodity: 'Polyethylene',
    },
    {
      symbol: 'CHM248',
      name: 'Methanol FOB Rotterdam',
      unit: 'Eur/mt',
      level: 318,
      decimals: 0,
      commodity: 'Methanol',
    },
    {
      symbol: 'CHM285',
      name: 'Paraxylene CFR Taiwan/China',
      unit: '$/mt',
      level: 846,
      decimals: 2,
      commodity: 'Aromatics',
    },
  ],
  scenes: ['refinery'],
  news: [
    {
      headline: '{company} declares force majeure on {resin} from {site}',
      lead: 'A mechanical failure on {day} stopped the line at {site}, and customers were told to expect {n:40..70}% of contracted volumes in {nextMonth}.',
      commodities: ['Polyethylene'],
      geographies: ['Europe'],
      topic: 'Outages',
    },
    {
      headline: 'Europe to lose {n:4..7}th steam cracker in two years',
      lead: '{company} confirmed {day} that it will close its {site} cracker, which makes {410,000|565,000|620,000} mt of ethylene a year.',
      commodities: ['Ethylene', 'Olefins'],
      geographies: ['Europe', 'Netherlands'],
      topic: 'Capacity',
    },
    {
      headline: 'Ethane flows to China {way:restart|stall} as licences {way?arrive|expire}',
      lead: '{Three|Four|Six} very large ethane carriers {way?left|were held at} the US Gulf on {day}, feeding crackers that have no other feedstock.',
      commodities: ['Ethylene', 'LPG'],
      geographies: ['United States', 'China'],
      topic: 'Trade Policy',
    },
    {
      headline:
        'Methanol {way:rallies|slumps} Eur{n:12..34}/mt on {way?Iranian plant stops|full tanks in Rotterdam}',
      lead: 'Spot methanol moved to Eur{296..358}/mt on {day} in a market of few sellers and fewer buyers.',
      commodities: ['Methanol'],
      geographies: ['Netherlands'],
      topic: 'Methanol',
    },
    {
      headline: 'Recycled PET costs {n:42..71}% more than virgin, bottlers ask for relief',
      lead: 'The gap reached a record on {day}, weeks before higher recycled-content rules take effect in the European Union.',
      commodities: ['Polymers'],
      geographies: ['Europe'],
      topic: 'Recycling',
    },
    {
      headline: 'Korean producers agree to shut {n:2.7..3.7} million mt/year of naphtha cracking',
      lead: 'Ten companies signed the plan {day}; who closes what must be settled by the end of {nextMonth}.',
      commodities: ['Olefins', 'Naphtha'],
      geographies: ['South Korea'],
      topic: 'Capacity',
    },
  ],
  commentary: [
    {
      headline: 'Asian polyethylene: {resin} {way:inches up|drifts lower} in quiet trade',
      lead: '{^resin} delivered to the Far East was heard at ${842..921}/mt on {day}, {way?up|down} ${5..20}/mt on the week.',
      commodities: ['Polyethylene'],
      geographies: ['China'],
      topic: 'Polymers',
    },
    {
      headline:
        'European olefins: {nextMonth} contract talks open with {way:increase|rollover} in sight',
      lead: 'Spot ethylene in the pipeline system traded at {12..27}% below the contract price on {day}.',
      commodities: ['Ethylene', 'Propylene'],
      geographies: ['Europe'],
      topic: 'Olefins',
    },
  ],
  analysis: [
    {
      headline: 'Too many crackers: when does the glut end?',
      lead: 'Operating rates near {n:76..81}% are the lowest in forty years. History says that closures, not demand, end such a cycle.',
      commodities: ['Ethylene', 'Polymers'],
      geographies: ['Global', 'China'],
      topic: 'Capacity',
    },
  ],
  details: [
    'Integrated margins at naphtha-based plants were minus ${24..118}/mt, according to calculations from spot prices.',
    'Converters reported order books of {two|three} weeks, against {five|six} in an ordinary season.',
    'The {site} complex is due for a turnaround of {35..58} days next spring.',
    '"Buyers take what they need for the week and not a truck more," a distributor said.',
  ],
};

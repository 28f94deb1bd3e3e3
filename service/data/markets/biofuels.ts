import type { Market } from './market';

export const biofuels: Market = {
  sector: 'Biofuels',
  serviceLine: 'BIO',
  commodity: 'Biofuels',
  goods: 'biofuels',
  words: {
    company: ['Greenhollow Fuels', 'Aerovia Renewables', 'Cana Nova', 'Tallgrass Bioenergy'],
    feedstock: ['used cooking oil', 'tallow', 'soybean oil', 'palm mill effluent'],
  },
  benchmarks: [
    { symbol: 'BIO137', name: 'SAF FOB FARAG', unit: '$/mt', level: 1985, decimals: 2 },
    {
      symbol: 'BIO174',
      name: 'Ethanol T2 FOB Rotterdam',
      unit: 'Eur/cu m',
      level: 668,
      decimals: 2,
    },
    { symbol: 'BIO211', name: 'UCO CIF ARA', unit: '$/mt', level: 1092, decimals: 2 },
    {
      symbol: 'BIO248',
      name: 'Hydrous ethanol ex-mill Ribeirao Preto',
      unit: 'R/cu m',
      level: 3042,
      decimals: 0,
    },
  ],
  scenes: ['field', 'refinery'],
  news: [
    {
      headline:
        'Sustainable jet fuel premium {way:shrinks to|widens to} ${n:1080..1460}/mt over kerosene',
      lead: 'European airlines have covered {61..88}% of next year’s blending duty, suppliers said {day}, and {way?stopped chasing|began to chase} spot volumes.',
      commodities: ['Sustainable Aviation Fuel', 'Jet Fuel'],
      geographies: ['Europe'],
      topic: 'Sustainable Aviation Fuel',
    },
    {
      headline: 'Washington lifts biomass-based diesel target to {n:5.2..5.9} billion gallons',
      lead: 'The final rule, published {day}, gives half credit to imported {feedstock} and sent soybean oil to its daily limit.',
      commodities: ['Biodiesel', 'Soybeans'],
      geographies: ['United States'],
      topic: 'Policy',
    },
    {
      headline:
        'Brazilian mills turn to ethanol as sugar premium {vanishes|shrinks to {3..9}%|loses its pull}',
      lead: 'Hydrous ethanol paid {n:2..9}% more than raw sugar on {day}, the first time in {two|three} seasons, a consultancy calculated.',
      commodities: ['Ethanol', 'Sugar'],
      geographies: ['Brazil'],
      topic: 'Ethanol',
    },
    {
      headline: 'Customs checks in {Rotterdam|Antwerp} hold up {n:9..26} parcels of {feedstock}',
      lead: 'Inspectors want proof of origin for cargoes from {Malaysia|China|Indonesia}, and a fifth of the samples failed, an official said {day}.',
      commodities: ['Biofuels'],
      geographies: ['Netherlands', 'Malaysia'],
      topic: 'Feedstocks',
    },
    {
      headline:
        '{company} starts up {n:180,000|250,000|400,000} mt/year plant in {Thailand|Spain|Louisiana}',
      lead: 'The unit runs on {feedstock} and has sold {70|80|90}% of its first year to {two|three} airlines, the company said {day}.',
      commodities: ['Sustainable Aviation Fuel'],
      geographies: ['Global'],
      topic: 'Projects',
    },
  ],
  commentary: [
    {
      headline:
        'ARA biodiesel: winter grades {way:gain|lose} ground on {way?thin barges|mild weather}',
      lead: 'RME barges moved by ${8..37}/mt on {day} while UCOME was {little changed|steady at a premium}.',
      commodities: ['Biodiesel'],
      geographies: ['Netherlands', 'Belgium'],
      topic: 'Biodiesel',
    },
  ],
  analysis: [
    {
      headline: 'There is not enough frying oil: the hard ceiling on clean jet fuel',
      lead: 'Every airline counts on the same waste fats. Collecting all of them would fill {n:3..6}% of the world’s tanks.',
      commodities: ['Sustainable Aviation Fuel'],
      geographies: ['Global'],
      topic: 'Feedstocks',
    },
  ],
  details: [
    'Prices for {feedstock} delivered to northwest Europe were ${980..1160}/mt, {up|down} {1..6}% on the month.',
    'Certificates in the Dutch system traded at Eur{9.40..17.80}/GJ.',
    '"The rule is clear for six months and then it is not," said a trader at {company}.',
  ],
};

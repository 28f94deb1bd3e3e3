/** A group of prices: every kind of goods is priced at every place and on all terms. */
export type PriceFamily = {
  /** The goods, with their usual prices. */
  goods: Record<string, number>;
  /**
   * Where it is sold, with the region (none where the goods tell it) and the premium as a share.
   */
  terms: Record<string, readonly [region: string, premium: number]>;
  unit: string;
  decimals: number;
  /** For prices whose commodity is narrower than the market's. */
  commodity?: string;
};

/** How the prices of a market move over time. */
export type Temper = {
  /** The usual change of a day, as a share of the price. */
  volatility: number;
  /** Days after which half of a move is gone. */
  halfLife: number;
  /** The market that it partly follows. */
  follows?: string;
  /** Assessed once a week. */
  isWeekly?: boolean;
};

export type PriceBook = Temper & {
  /** The first letters of its symbols. */
  prefix: string;
  families: PriceFamily[];
};

const perTonne = { unit: '$/mt', decimals: 2 };

const priceChemicals = (commodity: string, goods: PriceFamily['goods']): PriceFamily => ({
  goods,
  terms: {
    'CFR China': ['China', 0],
    'CFR Southeast Asia': ['Thailand', 0.012],
    'FOB Korea': ['South Korea', -0.018],
    'CIF ARA': ['Netherlands', 0.042],
    'FOB US Gulf': ['United States', -0.036],
  },
  unit: '$/mt',
  decimals: 0,
  commodity,
});

/** The prices besides the benchmarks, by the sector of their market. */
export const priceBooks: Record<string, PriceBook> = {
  'Crude Oil': {
    prefix: 'PCA',
    volatility: 0.0155,
    halfLife: 260,
    families: [
      {
        goods: {
          'Bonny Light': 79.9,
          Forcados: 79.6,
          'Qua Iboe': 80.1,
          Cabinda: 78.2,
          Girassol: 79.1,
          Oseberg: 79.4,
          Ekofisk: 78.8,
          Troll: 79.7,
          'CPC Blend': 76.4,
          'Azeri Light': 80.6,
          'Upper Zakum': 77.4,
          'Basrah Medium': 75.2,
          Oman: 77.3,
          'WTI Cushing': 74.6,
          Mars: 74.1,
          Tupi: 78.6,
        },
        terms: { FOB: ['', 0], 'M2 swap': ['', -0.008] },
        unit: '$/b',
        decimals: 2,
      },
    ],
  },
  'Refined Products': {
    prefix: 'PPE',
    volatility: 0.021,
    halfLife: 220,
    follows: 'Crude Oil',
    families: [
      {
        goods: {
          'Gasoline 10 ppm': 744,
          'ULSD 10 ppm': 718,
          'Jet kerosene': 761,
          'Gasoil 0.1%': 694,
          Naphtha: 636,
          'Fuel oil 1%': 468,
          'Fuel oil 3.5%': 421,
        },
        terms: {
          'FOB Rotterdam barge': ['Netherlands', 0],
          'FOB Med cargo': ['Italy', -0.012],
          'CIF Med cargo': ['Italy', 0.011],
          'FOB Persian Gulf': ['United Arab Emirates', -0.044],
          'CFR West Africa': ['Nigeria', 0.038],
        },
        ...perTonne,
      },
    ],
  },
  'European Gas': {
    prefix: 'GEG',
    volatility: 0.034,
    halfLife: 120,
    families: [
      {
        goods: { 'THE Germany': 34.1, 'PEG France': 33.2, 'PSV Italy': 36.4, 'ZTP Belgium': 33.3 },
        terms: {
          'day-ahead': ['Europe', 0],
          weekend: ['Europe', -0.02],
          'month-ahead': ['Europe', 0.014],
          'quarter-ahead': ['Europe', 0.03],
          'season-ahead': ['Europe', 0.042],
          'year-ahead': ['Europe', -0.052],
        },
        unit: 'Eur/MWh',
        decimals: 3,
      },
      {
        goods: { 'Waha hub': 1.86, 'Chicago city-gates': 3.04, AECO: 1.92, Algonquin: 4.41 },
        terms: { 'day-ahead': ['United States', 0], bidweek: ['United States', 0.02] },
        unit: '$/MMBtu',
        decimals: 3,
      },
    ],
  },
  LNG: {
    prefix: 'LNG',
    volatility: 0.026,
    halfLife: 150,
    follows: 'European Gas',
    families: [
      {
        goods: {
          'DES Japan-Korea': 11.9,
          'DES India': 11.6,
          'DES Mediterranean': 11.1,
          'DES Brazil': 11.3,
          'FOB Gulf Coast': 10.1,
          'FOB Middle East': 10.8,
          'FOB Australia': 11,
        },
        terms: {
          'half-month 2': ['', 0],
          'half-month 3': ['', 0.008],
          'half-month 4': ['', 0.014],
          'month 2': ['', 0.01],
          'month 3': ['', 0.024],
        },
        unit: '$/MMBtu',
        decimals: 3,
      },
    ],
  },
  Steel: {
    prefix: 'STL',
    volatility: 0.0095,
    halfLife: 300,
    families: [
      {
        goods: {
          'Hot-rolled coil': 540,
          'Cold-rolled coil': 628,
          'Galvanized coil': 702,
          'Heavy plate': 611,
          Rebar: 548,
          'Wire rod': 562,
          Billet: 486,
        },
        terms: {
          'FOB Black Sea': ['Turkey', -0.03],
          'FOB Turkey': ['Turkey', 0.018],
          'CFR Southeast Asia': ['Vietnam', -0.052],
          'DDP Southern Europe': ['Italy', 0.112],
          'EXW Indiana': ['United States', 0.38],
        },
        ...perTonne,
      },
    ],
  },
  Metals: {
    prefix: 'MTL',
    volatility: 0.013,
    halfLife: 320,
    families: [
      {
        goods: {
          Copper: 9830,
          Aluminum: 2620,
          Nickel: 15_440,
          Zinc: 2870,
          Lead: 2012,
          Tin: 31_850,
        },
        terms: {
          '3-month': ['United Kingdom', 0.006],
          '15-month': ['United Kingdom', 0.012],
          'Shanghai front month': ['China', 0.021],
          'in-warehouse Rotterdam': ['Netherlands', 0.014],
          'delivered US Midwest': ['United States', 0.058],
          'CIF Shanghai': ['China', 0.007],
        },
        unit: '$/mt',
        decimals: 0,
      },
    ],
  },
  'European Power': {
    prefix: 'EPW',
    volatility: 0.055,
    halfLife: 45,
    follows: 'European Gas',
    families: [
      {
        goods: { German: 85, French: 72, Dutch: 83, Belgian: 82, Spanish: 61, Italian: 104 },
        terms: {
          'peakload day-ahead': ['Europe', 0.09],
          'baseload week-ahead': ['Europe', 0.01],
          'baseload month-ahead': ['Europe', 0.02],
          'peakload month-ahead': ['Europe', 0.12],
          'baseload quarter-ahead': ['Europe', 0.05],
          'baseload year-ahead': ['Europe', 0.03],
        },
        unit: 'Eur/MWh',
        decimals: 2,
      },
    ],
  },
  Agriculture: {
    prefix: 'AGR',
    volatility: 0.014,
    halfLife: 240,
    families: [
      {
        goods: {
          'Wheat 11.5%': 224,
          Barley: 206,
          'Yellow corn': 209,
          Soybeans: 438,
          'Soybean meal': 372,
          'Sunflower oil': 1046,
        },
        terms: {
          'FOB Black Sea': ['Turkey', 0],
          'FOB Santos': ['Brazil', 0.012],
          'FOB US Gulf': ['United States', 0.02],
          'CIF Rotterdam': ['Netherlands', 0.07],
          'CIF Egypt': ['Egypt', 0.084],
          'CFR China': ['China', 0.11],
        },
        ...perTonne,
      },
    ],
  },
  Shipping: {
    prefix: 'SHP',
    volatility: 0.022,
    halfLife: 110,
    follows: 'Crude Oil',
    families: [
      {
        goods: { 'Marine fuel 0.5%': 498, 'Marine fuel 3.5%': 428, 'Marine gasoil': 702 },
        terms: {
          Fujairah: ['United Arab Emirates', 0.01],
          Houston: ['United States', -0.022],
          Zhoushan: ['China', 0.024],
          Gibraltar: ['Spain', 0.016],
          Busan: ['South Korea', 0.052],
        },
        commodity: 'Bunker Fuel',
        ...perTonne,
      },
      {
        goods: { VLCC: 15.2, Suezmax: 19.4, Aframax: 23.8, MR: 34.6 },
        terms: {
          'Persian Gulf-Singapore': ['Middle East', -0.3],
          'West Africa-UK Continent': ['Nigeria', 0.05],
          'US Gulf-UK Continent': ['United States', 0.12],
          'Black Sea-Mediterranean': ['Turkey', -0.18],
          'Baltic-UK Continent': ['Europe', -0.24],
        },
        commodity: 'Tankers',
        ...perTonne,
      },
    ],
  },
  Chemicals: {
    prefix: 'CHM',
    volatility: 0.0085,
    halfLife: 260,
    follows: 'Refined Products',
    isWeekly: true,
    families: [
      priceChemicals('Aromatics', { Benzene: 858, Toluene: 812, Styrene: 1046 }),
      priceChemicals('Polyethylene', { 'LLDPE film': 962, 'LDPE film': 1078 }),
      priceChemicals('Polypropylene', { 'PP raffia': 942 }),
      priceChemicals('Polymers', { 'PVC suspension': 744 }),
    ],
  },
  Biofuels: {
    prefix: 'BIO',
    volatility: 0.012,
    halfLife: 200,
    follows: 'Agriculture',
    families: [
      {
        goods: {
          'FAME 0': 1214,
          'Rapeseed methyl ester': 1322,
          HVO: 1876,
          'Used cooking oil': 1064,
          'Palm oil mill effluent': 986,
          'Tallow category 1': 902,
        },
        terms: {
          'FOB ARA barge': ['Netherlands', 0],
          'CIF NWE cargo': ['Belgium', 0.012],
          'FOB Straits': ['Malaysia', -0.084],
          'FOB China': ['China', -0.072],
          'CIF US Gulf': ['United States', 0.024],
          'FOB Santos': ['Brazil', -0.06],
        },
        ...perTonne,
      },
    ],
  },
};

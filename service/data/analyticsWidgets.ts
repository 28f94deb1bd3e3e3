type Chosen = Record<string, string[]>;

/** A data set as the app's picker saves it. `facets` holds its columns with the chosen values. */
function toDataset(
  id: string,
  sector: string,
  provider: string,
  facets: Chosen,
  others: Chosen = {},
) {
  const chosen = {
    Sector: [sector],
    Provider: [provider],
    ...facets,
    period: ['Three Year'],
    ...others,
  };
  const entries = Object.entries(chosen).map(([name, values]) => {
    const value =
      name === 'customDateRange' ? values : values.map((one) => ({ label: one, value: one }));
    return [name, { name, label: name, value }];
  });
  return {
    ...Object.fromEntries(entries),
    facetFields: Object.keys(facets).map((Name) => ({ Name, Description: Name })),
    dataset: { label: 'Dataset', value: id },
  };
}

const crudeBalance = (Geography: string[], Measure: string[], others?: Chosen) =>
  toDataset(
    'balance',
    'Crude Oil',
    'Supply and Demand',
    { Geography, Commodity: ['Crude Oil'], Measure, UOM: [] },
    others,
  );

/** The contents of the seeded analytics widgets, by the titles of their tabs. */
export function createAnalyticsTabs() {
  const year = new Date().getUTCFullYear();
  const prices = toDataset('prices', 'Crude Oil', 'Price Forecast Short Term', {
    Geography: [],
    Commodity: ['Crude Oil'],
  });
  const margins = toDataset(
    'margins',
    'Fuels and Refining',
    'Refinery Costs & Margin Analytics',
    { Geography: [], Refinery: [], Metric: [] },
    {
      period: ['Custom Range'],
      customDateRange: [`${year}-01-01`, `${year}-12-31`],
      chartType: ['Cumulative bar chart'],
      xAxis: ['Capacity'],
      yAxis: ['Net Margin'],
      ordering: ['Descending'],
      highlights: ['Maas Harbour'],
    },
  );
  return {
    charts: {
      Outlook: {
        filters: [prices, crudeBalance(['China'], ['demand'])],
        options: [{ dataset: 'prices', decimalPlaces: 2 }],
      },
      Production: { filters: [crudeBalance([], ['production'], { chartType: ['Stacked'] })] },
      'Margin curve': { filters: [margins] },
    },
    tables: {
      Balances: {
        filters: [
          crudeBalance([], []),
          toDataset('outages', 'Crude Oil', 'Outages', {}),
          // Two issues of a forecast, gaps and zeros.
          toDataset('outlook', 'Crude Oil', 'Crude Oil Outlook', {
            Geography: [],
            Commodity: [],
            Measure: [],
            UOM: [],
          }),
        ],
      },
    },
  };
}

export const ANALYTICS_DATA_TYPES = {
  PRICE_FORECAST: 'Price Forecast',
  /** A template that reads "Price Forecast" and "AltView Price Forecast" together. */
  PRICE_FORECAST_ALTVIEW: 'priceforecast_altview',
  ALTVIEW_PRICE_FORECAST: 'AltView Price Forecast',
  DEMAND: 'Demand',
  SUPPLY: 'Supply',
  PRODUCTION_COSTS: 'Production Costs',
  PRODUCTION_OWNERSHIP: 'Production Ownership',
  ELECTRICITY_DEMAND: 'Electricity Demand',
  /** A template that reads the next two and the history of `DOE_SYMBOLS_CONSTANT`. */
  Doe: 'Doe',
  DoeOilInventory: 'DoeOilInventory',
  Inventory: 'Inventory',
  FlowVolume: 'Flow Volume',
  CrudeSupplyRisk: 'Crude Supply Risk',
} as const;

export const NET_IMPORTS = 'Net Imports';

/**
 * `name` identifies a view, `value` is the flow that it is limited to. The first one is the
 * default.
 */
export const TRADE_FLOW_VIEWS = [
  { name: 'Default View', value: 'Default View' },
  { name: 'Net Imports Evolution', value: NET_IMPORTS },
  { name: 'Net Imports', value: NET_IMPORTS },
] as const;

export const CRUDE_SUPPLY_RISK_VIEWS = [
  { name: 'Global Risk Index', value: 'Global Risk Index' },
  { name: 'Current Risk Scores', value: 'Current Risk Scores' },
] as const;

export const GLOBAL_PRICE_RISK = 'Global Price Risk';

export const factorOrder: readonly string[] = [
  GLOBAL_PRICE_RISK,
  'Crude Capacity',
  'Export Risk',
  'Political Violence',
  'Geo Political Risk',
  'Ministerial Policy Volatility',
  'Facility And Personnel Violence',
  'Labor Unrest',
  'Overall Country Price Risk',
];

export const TIME_PERIODS = { Latest: 'Latest', Custom: 'Custom' } as const;

/** The facet that the risk template adds to those of the service. */
export const TimePeriod = {
  Name: 'Time Period',
  Values: Object.values(TIME_PERIODS).map((Value) => ({ Count: 0, Value })),
} as const;

export const TRADE_FLOW_PRODUCT_NAMES = {
  Oil: ['Crude oil', 'Diesel and Gasoil', 'Fuel Oil and Resid', 'Gasoline', 'Kerojet'],
} as const;

/** The weekly petroleum series that are published as price symbols. */
export const DOE_SYMBOLS_CONSTANT: readonly string[] = [
  'BP WL WB WC WE WF WI LX LY MA MB LZ MC MD ME MF IB IC IG IH II IJ KB BK MZ NB',
  'NC NA ND NE NF NG BI MH MJ MK MI ML MM MN MO BG BL NZ AZ AT AU AW AP AJ HW',
].flatMap((line) => line.split(' ').map((letters) => `EIA${letters}00`));

export const FILTER_NAMES = {
  Geography: 'Geography',
  GroupName: 'GroupName',
  UOM: 'UOM',
  Currency: 'Currency',
  Sector: 'Sector',
  Frequency: 'Frequency',
  Period: 'Period',
  ProductName: 'ProductName',
  PointInTime: 'PointInTime',
  ProductionTypeName: 'ProductionTypeName',
  SupplyTypeName: 'SupplyTypeName',
  SupplySubTypeName: 'SupplySubTypeName',
  ReserveTypeName: 'ReserveTypeName',
  ReserveLocationName: 'ReserveLocationName',
  GradeName: 'GradeName',
  ProductionElementName: 'ProductionElementName',
  CostOfSuppliesTypeName: 'CostOfSuppliesTypeName',
  ReferenceYear: 'ReferenceYear',
  CompanyName: 'CompanyName',
  CompanyTypeName: 'CompanyTypeName',
  OwnershipTypeName: 'OwnershipTypeName',
  Load: 'Load',
  Commodity: 'Commodity',
  View: 'View',
  FlowName: 'FlowName',
  Region: 'Region',
  Country: 'Country',
  Factor: 'Factor',
  TimePeriod: TimePeriod.Name,
} as const;

/** The filters that hold one value or a range of days, not a choice among the values of a facet. */
export const FILTER_NAMES_IGNORE: readonly string[] = [
  FILTER_NAMES.Frequency,
  FILTER_NAMES.Period,
  FILTER_NAMES.ReferenceYear,
  FILTER_NAMES.ProductionTypeName,
  FILTER_NAMES.Load,
  FILTER_NAMES.PointInTime,
];

export const FILTER_VARIABLES = {
  SHORT_TERM: 'Short Term',
  LONG_TERM: 'Long Term',
  HOURLY: 'Hourly',
  PRODUCTION: 'Production',
} as const;

export const PRICE_FORECAST_OPTIONS_FILTER_SCREENS = {
  SCREEN1: 'PriceForcastOptionsFilterScreenOne',
  SCREEN2: 'PriceForcastOptionsFilterScreenTwo',
} as const;

export const PRICE_FORECAST_CONVERSION_OPTIONS = {
  uom: 'UOM Conversion',
  currency: 'Currency Conversion',
} as const;

/** The commands of a template's header to the current tab. */
export const AnalyticMenuAction = {
  initial: '',
  update: 'update',
  cancel: 'cancel',
  download: 'download',
} as const;
export type AnalyticMenuAction = (typeof AnalyticMenuAction)[keyof typeof AnalyticMenuAction];

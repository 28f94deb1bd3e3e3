import { getOwn } from '@/utils/getOwn';

const series = 'sector,frequency,pointintime,geography,uom';
const reserves = 'supplytypename,supplysubtypename,reservetypename,reservelocationname';

const facetFields: Record<string, string> = {
  'Price Forecast': `${series},groupname,currency,commodity`,
  priceforecast_altview: `${series},groupname,currency,view,commodity`,
  Demand: `${series},productname`,
  Supply: `${series},productiontypename,${reserves}`,
  'Production Costs': `${series},referenceyear,costofsuppliestypename,${reserves},productionelementname`,
  'Production Ownership': `${series},companyname,companytypename,ownershiptypename,${reserves}`,
  Search: 'sector,provider,geography,uom',
  'Electricity Demand': `${series},load`,
  Doe: `${series},commodity`,
  'Flow Volume': `${series},productname,flowname`,
  'Crude Supply Risk': `${series},region,country,factor`,
};

/**
 * The facets that are requested for a kind of analytics data; for an unknown kind, its own name.
 */
export const getFilterName = (dataType: string) => getOwn(facetFields, dataType) ?? dataType;

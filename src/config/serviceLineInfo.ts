import * as types from './entityTypes';

type ServiceLineInfo = { keyEntityType: number; keyPages: Record<string, number> };

/** The key pages of each sector on the service's web platform. A page without an id has 0. */
// prettier-ignore
export const SERVICE_LINE_INFO: Record<string, ServiceLineInfo> = {
  'Crude Oil': {
    keyEntityType: types.KeyEntityTavrinCrude,
    keyPages: { 'Dated Brent': 101, Dubai: 102, Oman: 103, WTI: 104, Urals: 105, Murban: 106, Mars: 107, Forties: 108, Ekofisk: 109, Oseberg: 110, Troll: 111, 'Bonny Light': 112, Forcados: 113, 'Qua Iboe': 114, Girassol: 115, Cabinda: 116, 'Azeri Light': 117, 'CPC Blend': 118, 'Saharan Blend': 119, 'Es Sider': 120, 'Basrah Medium': 121, 'Upper Zakum': 122, Tapis: 123, Maya: 124, Bakken: 125, 'Western Canadian Select': 126, Tupi: 127 },
  },
  'Refined Products': {
    keyEntityType: types.KeyEntityTavrinRefined,
    keyPages: { Gasoline: 128, Diesel: 129, 'Jet Fuel': 130, 'Fuel Oil': 131, Naphtha: 132, Gasoil: 133, Kerosene: 134, 'Heating Oil': 135, Bitumen: 136, 'Base Oils': 137, Feedstocks: 138, Bunkers: 139 },
  },
  'European Gas': {
    keyEntityType: types.KeyEntityTavrinEuropeanGas,
    keyPages: { TTF: 140, NBP: 141, THE: 142, PEG: 143, PSV: 144, ZTP: 145, PVB: 146, Storage: 147, Flows: 148 },
  },
  'Americas Gas': {
    keyEntityType: types.KeyEntityTavrinAmericasGas,
    keyPages: { 'Henry Hub': 149, Waha: 150, AECO: 151, Dawn: 152, Chicago: 153, 'Daily Prices': 154, 'Monthly Prices': 155, 'Mexico Prices': 156, Storage: 157 },
  },
  LNG: {
    keyEntityType: types.KeyEntityTavrinLNG,
    keyPages: { JKM: 158, 'Northwest Europe': 159, Mediterranean: 160, 'West India': 161, 'Gulf Coast': 162, Netbacks: 163, Cargoes: 164, 'LNG Freight': 165 },
  },
  'European Power': {
    keyEntityType: types.KeyEntityTavrinEuropeanPower,
    keyPages: { 'Day-ahead': 166, Intraday: 167, Forwards: 168, Hydro: 169, Storage: 170, Nuclear: 171, Wind: 172, Solar: 173, 'Spark Spreads': 174 },
  },
  'Americas Power': {
    keyEntityType: types.KeyEntityTavrinAmericasPower,
    keyPages: { 'Hourly Prices': 175, East: 176, West: 177, Texas: 178, Midwest: 179, Capacity: 180, Renewables: 181 },
  },
  Steel: {
    keyEntityType: types.KeyEntityTavrinSteel,
    keyPages: { 'Iron Ore': 182, 'Hot-Rolled Coil': 183, 'Cold-Rolled Coil': 184, Scrap: 185, Rebar: 186, Billet: 187, Slab: 188, Plate: 189, 'Coking Coal': 190 },
  },
  Metals: {
    keyEntityType: types.KeyEntityTavrinMetals,
    keyPages: { Copper: 191, Aluminum: 192, Alumina: 193, 'Battery Metals': 194, 'Rare Earths': 195, Nickel: 196, Zinc: 197, Lead: 198, Tin: 199, Ferroalloys: 200 },
  },
  Agriculture: {
    keyEntityType: types.KeyEntityTavrinAgriculture,
    keyPages: { Wheat: 201, Corn: 202, Fertilizers: 203, Soybeans: 204, Barley: 205, Rice: 206, Sugar: 207, 'Vegetable Oils': 208, Proteins: 209, Ethanol: 210 },
  },
  Shipping: {
    keyEntityType: types.KeyEntityTavrinShipping,
    keyPages: { Tankers: 211, 'Dry Freight': 212, Bunkers: 139, Containers: 213, 'Gas Carriers': 214, Barges: 215, 'LNG Freight': 165 },
  },
  Chemicals: {
    keyEntityType: types.KeyEntityTavrinChemicals,
    keyPages: { Olefins: 216, Polymers: 217, Methanol: 218, Aromatics: 219, Solvents: 220, Intermediates: 221, 'Recycled Plastics': 222, Ammonia: 223, Naphtha: 132, 'Chlor-alkali': 224 },
  },
  Biofuels: {
    keyEntityType: types.KeyEntityTavrinBiofuels,
    keyPages: { 'Sustainable Aviation Fuel': 225, Ethanol: 210, Biodiesel: 226, 'Renewable Diesel': 227, Biomethane: 228, 'Used Cooking Oil': 229, Credits: 230 },
  },
  'Energy Transition': {
    keyEntityType: types.KeyEntityTavrinEnergyTransition,
    keyPages: { Hydrogen: 231, 'Hydrogen Assessments': 231, Carbon: 232, Certificates: 233, 'Carbon Capture': 234, 'Electric Vehicles': 0, Biochar: 0, 'Green Steel': 0, 'Heat Pumps': 0 },
  },
  Coal: {
    keyEntityType: types.KeyEntityTavrinCoal,
    keyPages: { 'Thermal Coal': 235, Petcoke: 236, Lignite: 237, 'Coking Coal': 190, Anthracite: 238, 'Dark Spreads': 239 },
  },
  Upstream: {
    keyEntityType: types.KeyEntityTavrinUpstream,
    keyPages: { Wells: 240, Fields: 300 },
  },
};

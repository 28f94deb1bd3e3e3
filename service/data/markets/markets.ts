import { agriculture } from './agriculture';
import { biofuels } from './biofuels';
import { chemicals } from './chemicals';
import { crudeOil } from './crudeOil';
import { lng } from './lng';
import type { Market } from './market';
import { metals } from './metals';
import { naturalGas } from './naturalGas';
import { power } from './power';
import { refinedProducts } from './refinedProducts';
import { shipping } from './shipping';
import { steel } from './steel';

/** All desks, the busiest first. */
export const markets: Market[] = [
  crudeOil,
  refinedProducts,
  naturalGas,
  lng,
  steel,
  metals,
  power,
  agriculture,
  shipping,
  chemicals,
  biofuels,
];

import { configService } from '@/config/configService';
import type { BffMenuItem } from '@/store/menu/types';

/** The flag of a web menu item has a counterpart for this app. */
export const toMobileFlag = (flag: string | undefined) => (flag ? `${flag}_mobile` : '');

/** A flag that the flag service does not know hides nothing. */
export const isFlagOpen = (flag: string | undefined) =>
  !flag || (configService.featureFlags.getValue(flag) ?? true) !== false;

/** Whether the app shows what the web platform puts behind this flag. */
export const isMenuAvail = (flag: string | undefined) => isFlagOpen(toMobileFlag(flag));

/**
 * Sets `nodeVisible` in the item's whole tree: for leaves from their flag, for branches from their
 * leaves.
 */
export function checkChildTillLeafLevel(item: BffMenuItem): BffMenuItem {
  const items = item.items.map(checkChildTillLeafLevel);
  return {
    ...item,
    items,
    nodeVisible:
      items.length > 0
        ? items.some(({ nodeVisible }) => nodeVisible)
        : isMenuAvail(item.visibilityFeatureFlag),
  };
}

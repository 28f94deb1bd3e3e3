import type { UnknownAction } from '@reduxjs/toolkit';
import type { ComponentType } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

import type { LoadType } from '@/constants/contentEnums';
import type { MapContainerInfo } from '@/features/maps/menus/mapMenuTypes';
import type { BottomOffset } from '@/theme/metrics';

/** What menus read of a price symbol; the rest is carried through. */
export type MenuSymbol = { Symbol: string; Description?: string };

export type SymbolRowConfig = {
  containerStyle?: StyleProp<ViewStyle>;
  chartStyle?: StyleProp<ViewStyle>;
  withCloseButton?: boolean;
  showChart?: boolean;
};

/** How menus draw the price row of their symbol. */
export type MenuSymbolRowProps = {
  item: MenuSymbol;
  showPanel: false;
  includeCurrencyToPrice: false;
  isShowYIndicator: false;
  showAssessedDateinContextMenu: true;
  forceViewMode: 'chart' | 'default';
  viewConfig?: SymbolRowConfig;
};

type AddToWatchlistOptions = { navigateBackOnCancel?: boolean; navigateToWatchlistRoute?: boolean };

/**
 * What menus show and do in the name of features, which stand above them. `registerMenuParts` hands
 * it down before the first menu opens; a part that has not been handed down does nothing.
 */
export type MenuParts = {
  /** The price profile of a symbol as far as it is loaded. */
  usePriceProfile: (symbol: string) => {
    symbolMetadata?: MenuSymbol | null;
    loadType?: LoadType;
  };
  fetchPriceProfile: (request: { id: string; loadType: LoadType }) => UnknownAction;
  SymbolItemContainer: ComponentType<MenuSymbolRowProps>;

  useHandleAlertPress: (target: { type: 'prices'; item?: MenuSymbol }) => {
    isAlerted: boolean;
    handleAlertPress: () => void;
  };
  useAddToWatchlist: () => {
    onAddToWatchlist: (
      symbol: MenuSymbol,
      bottom: BottomOffset,
      options?: AddToWatchlistOptions,
    ) => void;
    onAddToNewPress: (
      symbols: MenuSymbol[],
      bottom: BottomOffset,
      options?: AddToWatchlistOptions,
    ) => void;
  };

  /** Calculations that are applied to the advanced chart on this device. */
  useCalculationLocalData: () => readonly unknown[];
  setCurrentArchiveReport: (report: object) => UnknownAction;

  useMapTools: (containerId: string) => { isMeasureActive: boolean; isDrawPolygonActive: boolean };
  updateGeoMapStateById: (change: {
    id: string;
    data: { lastUserAction: 'polygon' | 'search' };
    containerInfo: MapContainerInfo;
  }) => UnknownAction;
  /** The base-map chooser. */
  BaseMap: ComponentType<{ containerInfo: MapContainerInfo; onDismiss?: () => void }>;
};

const nothing = () => {};
const Nothing = () => null;
const noAction = (): UnknownAction => ({ type: 'menus/no-such-part' });
const noProfile = {};
const noAlert = { isAlerted: false, handleAlertPress: nothing };
const noWatchlists = { onAddToWatchlist: nothing, onAddToNewPress: nothing };
const noCalculations: readonly unknown[] = [];
const noMapTools = { isMeasureActive: false, isDrawPolygonActive: false };

const parts: MenuParts = {
  usePriceProfile: () => noProfile,
  fetchPriceProfile: noAction,
  SymbolItemContainer: Nothing,
  useHandleAlertPress: () => noAlert,
  useAddToWatchlist: () => noWatchlists,
  useCalculationLocalData: () => noCalculations,
  setCurrentArchiveReport: noAction,
  useMapTools: () => noMapTools,
  updateGeoMapStateById: noAction,
  BaseMap: Nothing,
};

export function registerMenuParts(handedDown: Partial<MenuParts>) {
  Object.assign(parts, handedDown);
}

export const menuParts: Readonly<MenuParts> = parts;

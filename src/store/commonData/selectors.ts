import type { RootWith } from '../slices';

export type CommonDataRoot = RootWith<'commonData'>;

export const getCommodity = (state: CommonDataRoot) => state.commonData.commodity;
export const getHeardsCommodityFilters = (state: CommonDataRoot) =>
  state.commonData.heardsCommodityFilters;
export const getOffileBarExtraStyle = (state: CommonDataRoot) =>
  state.commonData.offileBarExtraStyle;
export const getImportantForAccessibility = (state: CommonDataRoot) =>
  state.commonData.importantForAccessibility;
export const getCurrentOfflineScreen = (state: CommonDataRoot) =>
  state.commonData.currentOfflineScreen;

import { useRoute } from '@react-navigation/native';

/** The params that every filter screen gets from the main list and the sheet. */
export type FilterScreenParams<Value> = {
  /** The value when the screen opens. */
  activeFilters: Value;
  /** Receives each new value at once. */
  onChange?: (value: Value) => void;
  /** Called with true when nothing is ticked any more, and with false at the next choice. */
  onSetIsClear?: (isClear: boolean) => void;
  /** The default that the caller of the sheet gives for this filter. */
  defaultValue?: Value;
  /** The screen's name in navigation events. */
  navEventScreenName?: string;
  isFromAnalyticsResearch?: boolean;
  /** The part of the app that opened the sheet. */
  from?: string;
};

/** The inputs of the filter screen around the caller. */
export const useFilterParams = <Params extends object>(): Params =>
  useRoute<{ key: string; name: string; params: Params }>().params;

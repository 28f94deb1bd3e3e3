import type { StyleProp, ViewStyle } from 'react-native';
import { useSelector } from 'react-redux';

import { useIsNarrowTablet } from '@/hooks/context/useIsNarrowTablet';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import { getPreferences } from '@/store/user/getPreferences';

import { MOCChartHeader } from '../components/MOCChartHeader';
import type { MOCWindowView } from '../days';
import { describeDays } from '../positions';
import type { MOCStrip } from '../types';
import type { MOCWidgetFilter } from './savedFilter';

const noStrips: readonly MOCStrip[] = [];

type WindowTitleProps = {
  filter: MOCWidgetFilter;
  metadata: MOCWindowView | null;
  /** Their orders can be those of several days. */
  strips?: readonly MOCStrip[];
  isMiniView?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** The market and the day. A card as small as a phone's has no room for the times of the window. */
export function WindowTitle({
  filter,
  metadata,
  strips = noStrips,
  isMiniView,
  style,
}: WindowTitleProps) {
  const { isTablet } = useTabletContext();
  const isNarrow = useIsNarrowTablet();
  const preferences = useSelector(getPreferences);
  return (
    <MOCChartHeader
      date={describeDays(strips, filter.datePicker, preferences)}
      market={filter.marketMOC}
      metadata={isMiniView && (isNarrow || !isTablet) ? null : metadata}
      style={style}
    />
  );
}

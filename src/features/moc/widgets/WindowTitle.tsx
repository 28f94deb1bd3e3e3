import type { StyleProp, ViewStyle } from 'react-native';
import { useSelector } from 'react-redux';

import { useIsNarrowTablet } from '@/hooks/context/useIsNarrowTablet';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import { getPreferences } from '@/store/user/getPreferences';

import { MOCChartHeader } from '../components/MOCChartHeader';
import { formatDay, type MOCWindowView } from '../days';
import type { MOCWidgetFilter } from './savedFilter';

type WindowTitleProps = {
  filter: MOCWidgetFilter;
  metadata: MOCWindowView | null;
  isMiniView?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** The market and the day. A card as small as a phone's has no room for the times of the window. */
export function WindowTitle({ filter, metadata, isMiniView, style }: WindowTitleProps) {
  const { isTablet } = useTabletContext();
  const isNarrow = useIsNarrowTablet();
  const preferences = useSelector(getPreferences);
  return (
    <MOCChartHeader
      date={formatDay(filter.datePicker, preferences)}
      market={filter.marketMOC}
      metadata={isMiniView && (isNarrow || !isTablet) ? null : metadata}
      style={style}
    />
  );
}

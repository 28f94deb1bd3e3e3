import { useWindowDimensions, type ViewStyle } from 'react-native';

import { metrics } from '@/theme/metrics';

import { useIsNarrowTablet } from './context/useIsNarrowTablet';
import { useOrientationContext } from './context/useOrientationContext';
import { useTabletContext } from './context/useTabletContext';

const MARGIN = 2 * metrics.gridStep;
const TOP_LAYER = 100;

/** Columns and cell style of a tile layout; every other view mode has one column. */
export function useColumnsNumber(viewMode: string) {
  const { isPortrait } = useOrientationContext();
  const isNarrow = useIsNarrowTablet();
  const isTablet = useTabletContext().isTablet && !isNarrow;
  const { width } = useWindowDimensions();

  const tabletColumns = isPortrait ? 3 : 4;
  const tileColumns = isTablet ? tabletColumns : 2;
  const columnsNumber = viewMode === 'tile' ? tileColumns : 1;

  const getItemTileStyle = (index: number): ViewStyle => {
    const column = index % columnsNumber;
    return {
      marginBottom: MARGIN,
      marginRight: MARGIN,
      ...(column === 0 && { marginLeft: MARGIN, zIndex: TOP_LAYER }),
      ...(!isTablet && { width: (width - (columnsNumber + 1) * MARGIN) / columnsNumber }),
      ...(isTablet && {
        zIndex: TOP_LAYER - column,
        width: width / columnsNumber - 2.5 * metrics.gridStep,
      }),
    };
  };

  return { columnsNumber, getItemTileStyle };
}

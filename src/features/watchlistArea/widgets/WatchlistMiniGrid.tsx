import { StyleSheet, View } from 'react-native';

import type { GridColumnDef } from '@/components/grid/gridPageTypes';
import { Icon } from '@/components/pictures/Icon';
import { Text } from '@/components/text/Text';
import { PriceChange } from '@/features/prices/components/PriceChange';
import { useOwnWidth } from '@/hooks/useOwnWidth';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import type { Palette } from '@/theme/colors';
import { tabularFigures } from '@/theme/fonts';
import { metrics } from '@/theme/metrics';
import { text } from '@/utils/shape';

import type { WidgetRow } from './getRefactoredWatchlistData';

type WatchlistMiniGridProps = { columns: readonly GridColumnDef[]; rows: readonly WidgetRow[] };

const MAX_COLUMNS = 5;
/** With less width than this, a price would lose its last digits. */
const MIN_COLUMN_WIDTH = 88;

const isDescription = ({ field }: GridColumnDef) => field === 'Description';
const isAmount = ({ type, field }: GridColumnDef) =>
  type === 'rightAligned' || Boolean(field?.startsWith('Price'));

/**
 * The first five columns, beginning with the description. A narrow card only shows it and the
 * amounts.
 */
function getCardColumns(columns: readonly GridColumnDef[], width: number) {
  const first = columns.filter(({ hide }) => !hide).slice(0, MAX_COLUMNS);
  const names = first.filter(isDescription);
  const others = first.filter((column) => !isDescription(column));
  const room = Math.max(Math.floor(width / MIN_COLUMN_WIDTH), 2) - names.length;
  const kept = [...others].sort((a, b) => Number(isAmount(b)) - Number(isAmount(a))).slice(0, room);
  return [...names, ...others.filter((column) => kept.includes(column))];
}

/** A picture of the table, drawn without its page. */
export function WatchlistMiniGrid({ columns, rows }: WatchlistMiniGridProps) {
  const styles = useThemeStyle(styleCreator);
  const { width, style, onLayout } = useOwnWidth();
  const shown = getCardColumns(columns, width);
  const hasMenus = width >= (shown.length + 1) * MIN_COLUMN_WIDTH;

  const renderCell = (column: GridColumnDef, place: number, row?: WidgetRow) => {
    const { field = '', headerName } = column;
    const alignment = isAmount(column) ? styles.end : place > 0 && styles.apart;
    return (
      <View key={field} style={[styles.cell, isDescription(column) && styles.wide, alignment]}>
        {row && field === 'DeltaPrice' ? (
          <PriceChange changeValue={row.DeltaPrice} iconHeight={22} />
        ) : (
          <Text
            isBold={!row}
            numberOfLines={row && isDescription(column) ? 2 : 1}
            style={styles.text}
          >
            {row ? text.read(row[field]) : headerName}
          </Text>
        )}
      </View>
    );
  };

  const renderLine = (row?: WidgetRow) => (
    <View key={row?.Symbol} style={styles.line}>
      {shown.map((column, place) => renderCell(column, place, row))}
      {hasMenus && (
        <View style={styles.menu}>
          {row && (
            <Icon
              accessibilityLabel="actions"
              color={styles.icon.color}
              name="Tavrin/context_fill_icon"
              size={20}
              testId="actions"
            />
          )}
        </View>
      )}
    </View>
  );

  return (
    <View onLayout={onLayout} style={[styles.table, style]}>
      {renderLine()}
      {rows.map(renderLine)}
    </View>
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    table: { flex: 1, overflow: 'hidden' },
    line: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: metrics.gridStep,
      height: 48,
      paddingHorizontal: 1.5 * metrics.gridStep,
      borderBottomWidth: 1,
      borderBottomColor: colors.fadeLine,
    },
    cell: { flex: 1 },
    wide: { flex: 1.6 },
    end: { alignItems: 'flex-end' },
    apart: { paddingLeft: metrics.gridStep },
    text: { fontSize: 13, lineHeight: 17, ...tabularFigures },
    menu: { width: 20 },
    icon: { color: colors.fadeText },
  });

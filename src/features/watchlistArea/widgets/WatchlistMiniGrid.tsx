import { StyleSheet, View } from 'react-native';

import type { GridColumnDef } from '@/components/grid/gridPageTypes';
import { Icon } from '@/components/pictures/Icon';
import { Text } from '@/components/text/Text';
import { getChangeWidth, PriceChange } from '@/features/prices/components/PriceChange';
import { joinDetails } from '@/features/prices/rowTexts';
import { useOwnWidth } from '@/hooks/useOwnWidth';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import type { Palette } from '@/theme/colors';
import { getFigureWidth, tabularFigures } from '@/theme/fonts';
import { metrics } from '@/theme/metrics';
import { text } from '@/utils/shape';

import type { WidgetRow } from './getRefactoredWatchlistData';

type WatchlistMiniGridProps = { columns: readonly GridColumnDef[]; rows: readonly WidgetRow[] };

const MAX_COLUMNS = 5;
const FONT_SIZE = 13;
const ARROW_SIZE = 22;
const MENU_WIDTH = 20;
const GAP = metrics.gridStep;
const PADDING = 1.5 * metrics.gridStep;
/** A description takes two lines, and says enough even if it does not fit on them. */
const MIN_DESCRIPTION = 96;
/** Where the price would have no room beside it. */
const LEAST_DESCRIPTION = 56;
/** Longer texts are cut off. */
const MAX_TEXT = 12;
/** What the capital letters of a code are wider than its digits. */
const CAPITALS = 3;

const isDescription = ({ field }: GridColumnDef) => field === 'Description';
const isUnit = ({ field }: GridColumnDef) => field === 'CurrencyAndUOM';
const isChange = ({ field }: GridColumnDef) => field === 'DeltaPrice';
const isAmount = ({ type, field }: GridColumnDef) =>
  type === 'rightAligned' || Boolean(field?.startsWith('Price'));

const getText = (row: WidgetRow, { field = '' }: GridColumnDef) => text.read(row[field]) ?? '';

/** As wide as what stands in the column. */
function getWidth(column: GridColumnDef, rows: readonly WidgetRow[]) {
  if (isDescription(column)) return MIN_DESCRIPTION;
  const cells = rows.map((row) => {
    if (isChange(column)) return getChangeWidth(row.DeltaPrice, ARROW_SIZE);
    const cell = getText(row, column);
    return isAmount(column)
      ? getFigureWidth(cell, FONT_SIZE)
      : getFigureWidth(cell.slice(0, MAX_TEXT), FONT_SIZE) + CAPITALS;
  });
  return Math.max(getFigureWidth(column.headerName, FONT_SIZE), ...cells);
}

/**
 * The first five columns, beginning with the description. On a narrow card those go for which there
 * is no room, amounts last.
 */
function getCardColumns(
  columns: readonly GridColumnDef[],
  rows: readonly WidgetRow[],
  width: number,
) {
  const first = columns
    .filter(({ hide }) => !hide)
    .slice(0, MAX_COLUMNS)
    .sort((one, other) => Number(isDescription(other)) - Number(isDescription(one)))
    .map((column) => ({ column, width: getWidth(column, rows) }));
  const rank = ({ column }: (typeof first)[number]) =>
    isDescription(column) ? 0 : isAmount(column) || isChange(column) ? 1 : 2;

  let room = width - 2 * PADDING + GAP;
  const price = first.find(({ column }) => isAmount(column));
  for (const one of first) {
    const besidePrice = room - 2 * GAP - (price?.width ?? 0);
    if (isDescription(one.column))
      one.width = Math.max(LEAST_DESCRIPTION, Math.min(one.width, besidePrice));
  }
  const kept = [...first]
    .sort((one, other) => rank(one) - rank(other))
    .filter((one) => {
      const isFitting = one.width + GAP <= room;
      if (isFitting) room -= one.width + GAP;
      return isFitting;
    });
  // Prices in different units would be taken for those of one.
  const lostUnit = first.find((one) => isUnit(one.column) && !kept.includes(one))?.column;
  const units = new Set(lostUnit && rows.map((row) => getText(row, lostUnit)).filter(Boolean));
  return {
    shown: first.filter((one) => kept.includes(one)),
    hasMenus: room >= MENU_WIDTH + GAP,
    lostUnit: units.size > 1 ? lostUnit : undefined,
  };
}

/** A picture of the table, drawn without its page. */
export function WatchlistMiniGrid({ columns, rows }: WatchlistMiniGridProps) {
  const styles = useThemeStyle(styleCreator);
  const { width, style, onLayout } = useOwnWidth();
  const { shown, hasMenus, lostUnit } = getCardColumns(columns, rows, width);

  /** What the price of a row needs to be read rightly, and has no column on the card. */
  const getNote = (row: WidgetRow) => joinDetails(row.OtherDay, lostUnit && getText(row, lostUnit));

  const renderName = (name: string, note: string) => (
    <>
      <Text numberOfLines={note ? 1 : 2} style={styles.text}>
        {name}
      </Text>
      {note !== '' && (
        <Text numberOfLines={2} style={styles.note}>
          {note}
        </Text>
      )}
    </>
  );

  const renderContent = (column: GridColumnDef, row?: WidgetRow) => {
    if (row && isChange(column))
      return <PriceChange changeValue={row.DeltaPrice} iconHeight={ARROW_SIZE} />;
    if (row && isDescription(column)) return renderName(getText(row, column), getNote(row));
    return (
      <Text isBold={!row} numberOfLines={1} style={styles.text}>
        {row ? getText(row, column) : column.headerName}
      </Text>
    );
  };

  const renderCell = ({ column, width: flexBasis }: (typeof shown)[number], row?: WidgetRow) => (
    <View
      key={column.field}
      style={[
        isDescription(column) ? styles.wide : styles.cell,
        isAmount(column) && styles.end,
        { flexBasis },
      ]}
    >
      {renderContent(column, row)}
    </View>
  );

  const renderLine = (row?: WidgetRow) => (
    <View key={row?.Symbol} style={[styles.line, row?.HasNoData && styles.faded]}>
      {shown.map((column) => renderCell(column, row))}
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
      gap: GAP,
      height: 48,
      paddingHorizontal: PADDING,
      borderBottomWidth: 1,
      borderBottomColor: colors.fadeLine,
    },
    faded: { opacity: 0.3 },
    cell: { flexGrow: 1, flexShrink: 0 },
    wide: { flexGrow: 3, flexShrink: 1 },
    end: { alignItems: 'flex-end' },
    text: { fontSize: FONT_SIZE, lineHeight: 17, ...tabularFigures },
    note: { fontSize: 11, lineHeight: 13, color: colors.lightGray },
    menu: { width: MENU_WIDTH },
    icon: { color: colors.fadeText },
  });

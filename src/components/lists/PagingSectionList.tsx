import { type ReactElement } from 'react';
import { StyleSheet } from 'react-native';

import { useOfflineModeInfo } from '@/hooks/useOfflineModeInfo';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';

import { Text } from '../text/Text';
import { PagingFlatList, type PagingFlatListProps } from './PagingFlatList';

export type TitledSection<Item> = { title: string; data: readonly Item[] };

type SectionRow<Item> = { key: string; section: TitledSection<Item> } & (
  { isHeader: true } | { isHeader: false; item: Item; index: number }
);

export type PagingSectionListProps<Item> = Omit<
  PagingFlatListProps<SectionRow<Item>>,
  | 'data'
  | 'keyField'
  | 'keyExtractor'
  | 'renderItem'
  | 'flatListComponent'
  | 'numColumns'
  | 'showViewType'
  | 'forceViewType'
  | 'stickyRows'
> & {
  /** A section without items has no title. */
  sections: readonly TitledSection<Item>[];
  /** The item field that gives the row key. */
  keyField: keyof Item & string;
  renderItem: (row: {
    item: Item;
    /** The index in its section. */
    index: number;
    section: TitledSection<Item>;
  }) => ReactElement | null;
  /** Holds the title of the section in view at the top of the list. */
  stickySectionHeadersEnabled?: boolean;
};

/** A list of titled sections over a `PagingState`. */
export function PagingSectionList<Item>({
  sections,
  keyField,
  renderItem,
  stickySectionHeadersEnabled = false,
  contentContainerStyle,
  emptyMessage,
  ...rest
}: PagingSectionListProps<Item>) {
  const styles = useThemeStyle(styleCreator);
  const { isOfflineMode } = useOfflineModeInfo();
  const rows = sections.flatMap((section) => toRows(section, keyField));

  return (
    <PagingFlatList
      {...rest}
      contentContainerStyle={[styles.content, contentContainerStyle]}
      data={rows}
      emptyMessage={emptyMessage}
      flatListComponent="stream"
      isEmptyHidden={isOfflineMode}
      keyField="key"
      renderItem={({ item: row }) =>
        row.isHeader ? (
          <Text style={styles.title}>{row.section.title}</Text>
        ) : (
          renderItem({ item: row.item, index: row.index, section: row.section })
        )
      }
      stickyRows={
        stickySectionHeadersEnabled
          ? rows.flatMap((row, index) => (row.isHeader ? [index] : []))
          : undefined
      }
    />
  );
}

function toRows<Item>(
  section: TitledSection<Item>,
  keyField: keyof Item & string,
): SectionRow<Item>[] {
  if (section.data.length === 0) return [];
  return [
    { key: `section ${section.title}`, section, isHeader: true },
    ...section.data.map((item, index) => ({
      key: String(item[keyField]),
      section,
      isHeader: false as const,
      item,
      index,
    })),
  ];
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    content: { paddingBottom: 10 * metrics.gridStep },
    title: {
      paddingVertical: metrics.gridStep,
      textAlign: 'right',
      color: colors.label,
      backgroundColor: colors.background,
    },
  });

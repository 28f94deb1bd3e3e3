import { type ReactNode, useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSelector } from 'react-redux';

import { Icon } from '@/components/pictures/Icon';
import { Text } from '@/components/text/Text';
import { getIsSidePanVisible } from '@/features/workspace/selectors';
import type { WorkspaceWidget } from '@/features/workspace/types';
import { useAppColors } from '@/hooks/useAppColors';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { t, tName } from '@/i18n/t';
import { metrics } from '@/theme/metrics';
import { setAccessibilityFocusOnElement } from '@/utils/accessibility';

import { frameStyles } from '../frameStyles';
import { useScreenReaderCover } from '../useScreenReaderCover';
import { HeaderTab } from './HeaderTab';

type HeaderTabBarProps = {
  widgetMainTitle: string;
  tabs: readonly WorkspaceWidget[];
  selectedIndex: number;
  onSelect: (id: string, index: number) => void;
  /** A long press on the selected tab. */
  onLongClick: (tab: WorkspaceWidget) => void;
  deleteFun: (tab: WorkspaceWidget) => void;
  /** Undefined while no further tab is allowed. */
  onAdd?: () => void;
  /** The icons at the right end. */
  children: ReactNode;
  iconCount: number;
};

/** With less room than this beside the icons, the tabs get a row of their own under the title. */
const MIN_ROOM = 480;
/** In a lower window, such as that of a phone on its side, the widget needs the row itself. */
const MIN_HEIGHT = 480;

/** The header of a container in full view: the kind's title, its tabs and its icons. */
export function HeaderTabBar({
  widgetMainTitle,
  tabs,
  selectedIndex,
  onSelect,
  onLongClick,
  deleteFun,
  onAdd,
  children,
  iconCount,
}: HeaderTabBarProps) {
  const frame = useThemeStyle(frameStyles);
  const colors = useAppColors();
  const cover = useScreenReaderCover(useSelector(getIsSidePanVisible));
  const { width, height } = useWindowDimensions();
  const isOneRow = height < MIN_HEIGHT || width - iconCount * metrics.tabBarHeight >= MIN_ROOM;

  const heading = useRef<View>(null);
  useEffect(() => void setAccessibilityFocusOnElement(heading.current), []);

  const scroller = useRef<ScrollView>(null);
  const [stripWidth, setStripWidth] = useState(0);
  // A browser reports changes of size, but not of position, so positions are calculated from the
  // widths.
  const [widths, setWidths] = useState<Record<string, number>>({});
  const getWidth = (tab?: WorkspaceWidget) => (tab && widths[tab.id]) ?? 0;
  const middle =
    tabs.slice(0, selectedIndex).reduce((sum, tab) => sum + getWidth(tab), 0) +
    getWidth(tabs[selectedIndex]) / 2;
  useEffect(() => {
    scroller.current?.scrollTo({ x: Math.max(middle - stripWidth / 2, 0), animated: true });
  }, [middle, stripWidth]);

  const strip = (
    <ScrollView
      horizontal
      nestedScrollEnabled
      bounces={false}
      contentContainerStyle={styles.stripContent}
      keyboardShouldPersistTaps="always"
      onLayout={({ nativeEvent }) => setStripWidth(nativeEvent.layout.width)}
      ref={scroller}
      showsHorizontalScrollIndicator={false}
      style={isOneRow && styles.stripInRow}
    >
      {tabs.map((tab, index) => (
        <HeaderTab
          isSelected={index === selectedIndex}
          key={tab.id}
          onDelete={() => deleteFun(tab)}
          onLongPress={() => onLongClick(tab)}
          onPress={() => onSelect(tab.id, index)}
          onWidth={(width) => setWidths((known) => ({ ...known, [tab.id]: width }))}
          place={t('common.place', { place: index + 1, count: tabs.length })}
          title={tab.title}
        />
      ))}
      {onAdd && (
        <Icon
          accessibilityLabel="add tab"
          color={colors.link}
          containerStyle={[frame.tab, styles.add]}
          name="Tavrin/plus_square"
          onPress={onAdd}
          size={20}
          testId="add-menu-button"
        />
      )}
    </ScrollView>
  );

  return (
    <View {...cover} style={frame.header}>
      <View style={frame.headerLine} />
      <View style={frame.headerRow}>
        <View
          accessible
          accessibilityLabel={tName(widgetMainTitle)}
          accessibilityRole="header"
          accessibilityValue={{ text: 'widget' }}
          ref={heading}
          style={[styles.heading, !isOneRow && styles.loneHeading]}
        >
          <Text
            isBold
            brandColor="headText"
            numberOfLines={2}
            style={styles.title}
            testId={`widget-header-${widgetMainTitle}`}
          >
            {tName(widgetMainTitle)}
          </Text>
        </View>
        {isOneRow && strip}
        {children}
      </View>
      {!isOneRow && strip}
    </View>
  );
}

const styles = StyleSheet.create({
  heading: { paddingLeft: 2 * metrics.gridStep, paddingRight: metrics.gridStep },
  loneHeading: { flex: 1, paddingRight: 0 },
  title: { fontSize: 16, lineHeight: 20 },
  stripInRow: { flex: 1, alignSelf: 'flex-end' },
  stripContent: { paddingLeft: metrics.gridStep },
  add: { justifyContent: 'center', width: metrics.tabBarHeight },
});

import { cloneElement, isValidElement, type ReactElement, type ReactNode } from 'react';
import { ScrollView, type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';

import { useAccessibility } from '@/hooks/accessibility/useAccessibility';
import { useImportantForAccessibilityOnAndroid } from '@/hooks/accessibility/useImportantForAccessibilityOnAndroid';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';

import type { TextProps } from '../text/Text';
import { ContextMenuRow } from './ContextMenuRow';
import type { ContextMenuBodyProps } from './contextMenuTypes';

/** The body of every context menu: a header, a divider, and rows of an icon and a label. */
export function ContextMenuScreenCompView({
  linkItems = [],
  contentRender,
  renderLeft,
  renderRight,
  children,
  useDefaultListStyle = true,
  viewStyle,
  hideDisable = false,
  isEllipsEnd = false,
}: ContextMenuBodyProps) {
  const styles = useThemeStyle(styleCreator);
  const [isScreenReaderOn] = useAccessibility();
  useImportantForAccessibilityOnAndroid();

  const content = contentRender?.() ?? null;
  const header = isScreenReaderOn ? asHeading(content, styles.heading) : content;
  const shownItems = hideDisable ? linkItems.filter(({ disabled }) => !disabled) : linkItems;

  return (
    <>
      {renderLeft ? (
        <View style={styles.headerRow}>
          <View style={[styles.headerSide, styles.headerLeft]}>{renderLeft()}</View>
          <View style={styles.headerCentre}>{header}</View>
          <View style={[styles.headerSide, styles.headerRight]}>{renderRight?.()}</View>
        </View>
      ) : (
        header
      )}
      {contentRender && <View style={styles.divider} />}
      {children}
      {shownItems.length > 0 && (
        <ScrollView
          alwaysBounceVertical={false}
          style={[styles.scroll, useDefaultListStyle && styles.list, viewStyle]}
        >
          {shownItems.map((item, index) => (
            <ContextMenuRow
              isEllipsEnd={isEllipsEnd}
              item={item}
              key={item.key ?? item.translate ?? index}
            />
          ))}
        </ScrollView>
      )}
    </>
  );
}

type Container = ReactElement<{ children?: ReactNode }>;

/** A container with a single plain text is read as one heading; any other header stays as it is. */
function asHeading(header: ReactElement | null, style: StyleProp<TextStyle>) {
  const child = isValidElement(header) ? (header as Container).props.children : undefined;
  if (!isValidElement<TextProps>(child) || typeof child.props.children !== 'string') return header;

  return cloneElement(child, {
    accessibilityLabel: child.props.children,
    accessibilityRole: 'header',
    style: [child.props.style, style],
  });
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    headerRow: { flexDirection: 'row', alignItems: 'center', height: 40 },
    headerSide: { flex: 1, flexDirection: 'row' },
    headerLeft: { marginLeft: 2 * metrics.gridStep },
    headerCentre: { flexShrink: 1, alignItems: 'center' },
    headerRight: { justifyContent: 'flex-end', marginRight: 2 * metrics.gridStep },
    heading: { alignSelf: 'center', marginBottom: 15 },
    divider: { height: 1, backgroundColor: colors.fadeLine },
    // A menu that is taller than the screen scrolls under its header.
    scroll: { flexGrow: 0, flexShrink: 1 },
    list: { marginBottom: 5 * metrics.gridStep },
  });

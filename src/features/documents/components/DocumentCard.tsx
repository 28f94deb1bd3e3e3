import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { Icon } from '@/components/pictures/Icon';
import { PanelView } from '@/components/rows/PanelView';
import { ScrollTags } from '@/components/text/ScrollTags';
import { Text } from '@/components/text/Text';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import { useAppColors } from '@/hooks/useAppColors';
import { t } from '@/i18n/t';
import { metrics } from '@/theme/metrics';

type DocumentCardProps = {
  /** What screen readers call it, so that its buttons are told apart in a list. */
  name: string;
  title: string;
  titleHint?: string;
  subTitle?: string;
  summary?: string;
  tags: readonly string[];
  /** Only its name is known: the card says so and cannot be pressed. */
  isPlaceholder: boolean;
  disabled?: boolean;
  onPress?: () => void;
  onLongPress?: () => void;
  /** Draws the button of the context menu. */
  onContextPress?: () => void;
  /** The content below the tags. */
  children?: ReactNode;
};

/** The card of a report or an upstream document in a list. */
export function DocumentCard({
  name,
  title,
  titleHint,
  subTitle,
  summary,
  tags,
  isPlaceholder,
  disabled = false,
  onPress,
  onLongPress,
  onContextPress,
  children,
}: DocumentCardProps) {
  const colors = useAppColors();
  const { isTablet } = useTabletContext();
  const isFaded = disabled || isPlaceholder;

  return (
    <PanelView
      disabled={isFaded}
      onLongPress={onLongPress}
      onPress={onPress}
      style={[styles.card, isFaded && styles.faded]}
      testId="report-item"
    >
      <View style={styles.head}>
        <Text
          accessibilityHint={titleHint}
          numberOfLines={2}
          style={[styles.title, isTablet && styles.tabletTitle]}
          testId="report-title"
          type="header"
        >
          {title}
        </Text>
        {onContextPress && (
          <Icon
            accessibilityLabel="actions"
            accessibilityValue={{ text: name }}
            color={colors.label}
            containerStyle={[cardStyles.button, styles.menuButton]}
            name="Tavrin/context_fill_icon"
            onPress={onContextPress}
            size={20}
            testId="report-item-context-button"
          />
        )}
      </View>
      {!!subTitle && subTitle !== title && (
        <Text isBold numberOfLines={2} testId="report-title-body">
          {subTitle}
        </Text>
      )}
      {!!summary && (
        <Text brandColor="bodyText" numberOfLines={2} style={styles.summary} type="body">
          {summary}
        </Text>
      )}
      {isPlaceholder && <Text type="body">{t('common.contentNotAvailable')}</Text>}
      {tags.length > 0 && <ScrollTags tags={tags} />}
      {children}
    </PanelView>
  );
}

/** The last row of a card: a date, then the buttons. */
export function DocumentCardFooter({ date, children }: { date: string; children: ReactNode }) {
  return (
    <View style={styles.footer}>
      <Text brandColor="lightGray" style={styles.date} testId="time-stamp" type="small">
        {date}
      </Text>
      {children}
    </View>
  );
}

const BUTTON_SIZE = 48;
/** The touch areas extend into the card's margin, so that their icons are at its edge. */
const OVERHANG = -14;

export const cardStyles = StyleSheet.create({
  button: {
    width: BUTTON_SIZE,
    height: BUTTON_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
  },
  /** Keeps the number of files at the corner of the icon. */
  attachments: { margin: (BUTTON_SIZE - 28) / 2 },
});

const styles = StyleSheet.create({
  card: { padding: 2 * metrics.gridStep, gap: 0.75 * metrics.gridStep },
  faded: { opacity: 0.3 },
  head: { flexDirection: 'row', alignItems: 'flex-start' },
  title: { flex: 1, lineHeight: 22 },
  tabletTitle: { fontSize: 18 },
  menuButton: { marginVertical: OVERHANG + 1, marginRight: OVERHANG },
  summary: { lineHeight: 20 },
  footer: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    // Offline there are no buttons, and the date alone is lower than the row.
    alignContent: 'center',
    justifyContent: 'flex-end',
    minHeight: BUTTON_SIZE,
    marginTop: -metrics.gridStep,
    marginRight: OVERHANG,
    marginBottom: OVERHANG,
  },
  // On a narrow card the buttons take a line of their own, so that a day is never broken.
  date: { flexGrow: 1, flexShrink: 1, flexBasis: 9 * metrics.gridStep },
});

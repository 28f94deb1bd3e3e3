import { useState } from 'react';
import { StyleSheet, Text as NativeText, View } from 'react-native';

import { useThemeStyle } from '@/hooks/useThemeStyle';
import { t } from '@/i18n/t';
import { openPageLink } from '@/platform/pages/pageLinks';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';
import { readLines } from '@/utils/htmlText';

import { Text } from '../text/Text';
import { getTextWithLinks } from './getTextWithLinks';

export type GridInfoProps = {
  /** Notes on the market whose prices the grid shows, as short HTML texts. */
  header?: string;
  footer?: string;
  /** Shows the notes in full and in large type, with no button. */
  independent?: boolean;
};

/** Notes keep their own lines. */
const readNote = (html: string) => readLines(`<pre>${html}</pre>`).join('\n');

/** The notes of a price grid: two lines of them, until the reader asks for more. */
export function GridInfo({ header = '', footer = '', independent = false }: GridInfoProps) {
  const styles = useThemeStyle(styleCreator);
  const [isExpanded, setIsExpanded] = useState(independent);
  if (!header && !footer) return null;

  const notes = [header, footer].map(readNote).filter((note) => note !== '');
  const renderNote = (note = '') =>
    getTextWithLinks(note).map(({ text, link }, index) =>
      link === undefined ? (
        text
      ) : (
        <NativeText
          accessibilityRole="link"
          key={index}
          onPress={() => openPageLink(link)}
          style={styles.link}
        >
          {link}
        </NativeText>
      ),
    );

  if (!isExpanded) {
    return (
      <View style={styles.teaser}>
        <Text numberOfLines={2} style={[styles.text, styles.teaserText]}>
          {renderNote(notes[0])}
        </Text>
        <Text
          accessibilityLabel="more"
          onPress={() => setIsExpanded(true)}
          style={styles.link}
          testId="show-more"
        >
          {` ${t('topicPage.details.more')}`}
        </Text>
      </View>
    );
  }

  return (
    <View>
      {notes.map((note, index) => (
        <Text key={index} style={independent ? styles.largeText : styles.text}>
          {renderNote(note)}
        </Text>
      ))}
      {!independent && (
        <Text
          accessibilityLabel="show less"
          containerStyle={styles.less}
          onPress={() => setIsExpanded(false)}
          style={styles.link}
          testId="show-more"
        >
          {` ${t('topicPage.details.less')}`}
        </Text>
      )}
    </View>
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    teaser: { flexDirection: 'row', alignItems: 'flex-end' },
    teaserText: { flex: 1 },
    text: { color: colors.bodyText, lineHeight: 20 },
    largeText: { color: colors.label, fontSize: 18, lineHeight: 26 },
    link: { color: colors.link },
    less: { alignSelf: 'flex-start', marginTop: 6 * metrics.gridStep },
  });

import {
  type StyleProp,
  StyleSheet,
  Text as NativeText,
  type TextStyle,
  View,
  type ViewProps,
} from 'react-native';

import { Text, type TextProps } from '@/components/text/Text';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { openPageLink } from '@/platform/pages/pageLinks';
import type { Palette } from '@/theme/colors';
import { evenLetters, runningFigures, typefaces } from '@/theme/fonts';
import { metrics } from '@/theme/metrics';
import { speakRuns } from '@/utils/htmlText';
import { memo } from '@/utils/memo';
import { parseHtml } from '@/utils/parseHtml';
import { EMPTY_CELL, isStruckOut, type TextRun } from '@/utils/textRuns';

export type NewsItemContentProps = Omit<ViewProps, 'children'> & {
  /** HTML. */
  children?: string;
  /** Styles by tag name. */
  tagStyle?: Readonly<Record<string, StyleProp<TextStyle>>>;
  /** The props of every piece of text. */
  textProps?: Omit<TextProps, 'children'>;
  /**
   * Lets the screen reader read the text as a whole; otherwise it only stops at the entries of
   * lists.
   */
  htmlViewHiddenForAccessibility?: boolean;
};

/** What a screen reader says in place of a text whose cells or struck-out figures it would join. */
function getLabel(runs: readonly TextRun[]): string | undefined {
  const isJoined = runs.some((run) => isStruckOut(run) || /\n|\s{2}/.test(run.text));
  // With a label, the links in the text could not be reached.
  return isJoined && !runs.some(({ link }) => link) ? speakRuns(runs) || EMPTY_CELL : undefined;
}

/** HTML of the service as native text: paragraphs, lists and links. */
export const NewsItemContent = memo(function NewsItemContent({
  children = '',
  tagStyle,
  textProps,
  htmlViewHiddenForAccessibility = false,
  ...rest
}: NewsItemContentProps) {
  const styles = useThemeStyle(styleCreator);
  const blocks = parseHtml(children);
  const importance = htmlViewHiddenForAccessibility ? 'auto' : 'no';

  const renderRun = (textRun: TextRun, index: number) => {
    const { text: run, tags, link } = textRun;
    const known = tags.includes('pre') ? laidOutStyles : tagStyles;
    const runStyles = tags.flatMap((tag) => [known[tag], tagStyle?.[tag]]).filter(Boolean);
    if (tags.includes('u') && isStruckOut(textRun)) runStyles.push(bothLines);
    if (runStyles.length === 0 && !link) return run;
    return (
      <NativeText
        key={index}
        onPress={link ? () => openPageLink(link) : undefined}
        style={[link !== undefined && styles.link, runStyles]}
      >
        {run}
      </NativeText>
    );
  };

  const textStyle = [styles.text, textProps?.style];
  const nextTextStyle = [styles.text, styles.next, textProps?.style];
  const renderText = (runs: readonly TextRun[], key?: number) => (
    <Text
      key={key}
      accessibilityLabel={getLabel(runs)}
      importantForAccessibility={importance}
      {...textProps}
      style={key ? nextTextStyle : textStyle}
    >
      {runs.map(renderRun)}
    </Text>
  );

  return (
    <View importantForAccessibility="no" {...rest}>
      {blocks.map(({ runs, isListItem }, index) =>
        isListItem ? (
          <View key={index} accessible style={[styles.listItem, index > 0 && styles.next]}>
            <View style={styles.bullet} />
            <View style={styles.listText}>{renderText(runs)}</View>
          </View>
        ) : (
          renderText(runs, index)
        ),
      )}
    </View>
  );
});

// Nobody copies it, as it would look valid without its style.
const struckOut: TextStyle = { textDecorationLine: 'line-through', userSelect: 'none' };
/** One line would take the place of the other. */
const bothLines: TextStyle = { textDecorationLine: 'underline line-through' };
const tagStyles: Readonly<Record<string, TextStyle | undefined>> = {
  h1: typefaces.bold,
  h2: typefaces.bold,
  h3: typefaces.bold,
  h4: typefaces.bold,
  h5: typefaces.bold,
  h6: typefaces.bold,
  b: typefaces.bold,
  strong: typefaces.bold,
  i: { fontStyle: 'italic' },
  em: { fontStyle: 'italic' },
  u: { textDecorationLine: 'underline' },
  s: struckOut,
  strike: struckOut,
  del: struckOut,
};
/** The app's own letters, also the bold ones, would move figures out of their columns. */
const boldInColumns: TextStyle = { ...evenLetters, fontWeight: 'bold' };
const laidOutStyles: typeof tagStyles = {
  ...tagStyles,
  pre: { ...evenLetters, fontSize: 11 },
  b: boldInColumns,
  strong: boldInColumns,
};

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    text: { fontSize: 14, lineHeight: 20, color: colors.bodyText, ...runningFigures },
    next: { marginTop: metrics.gridStep },
    link: { color: colors.hyperLinkColor },
    listItem: { flexDirection: 'row', width: '100%' },
    bullet: {
      width: 6,
      height: 6,
      marginTop: 7,
      marginRight: 1.25 * metrics.gridStep,
      borderRadius: 3,
      backgroundColor: colors.label,
    },
    listText: { flex: 1 },
  });

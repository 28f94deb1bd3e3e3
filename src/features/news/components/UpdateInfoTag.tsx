import { useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { Text } from '@/components/text/Text';
import { AppConstants } from '@/constants/appConstants';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { t } from '@/i18n/t';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';
import { shortenHtml } from '@/utils/shortenHtml';
import { cutText } from '@/utils/texts';

import { NewsItemContent } from './NewsItemContent';

const PREVIEW_LENGTH = AppConstants.UPDATE_TAG_MAX_PREVIEW_TEXT_LENGTH;

const shorten = (text: string) =>
  text.length > PREVIEW_LENGTH ? `${cutText(text, PREVIEW_LENGTH)}...` : text;

type UpdateInfoTagProps = {
  updateType: 'update' | 'correction';
  /** The reason, as HTML. */
  updateText?: string;
  containerStyle?: StyleProp<ViewStyle>;
};

/** Shows that an article was updated or corrected, and why. A long reason can be expanded. */
export function UpdateInfoTag({ updateType, updateText = '', containerStyle }: UpdateInfoTagProps) {
  const styles = useThemeStyle(styleCreator);
  const [isExpanded, setIsExpanded] = useState(false);
  const preview = shortenHtml(updateText, shorten);
  const isLong = preview !== updateText;

  const renderReason = (reason: string) => (
    <NewsItemContent style={styles.reasonBox} textProps={{ style: styles.reason }}>
      {reason}
    </NewsItemContent>
  );
  const toggle = isLong && (
    <Text
      accessibilityLabel={isExpanded ? 'show less' : 'more'}
      onPress={() => setIsExpanded(!isExpanded)}
      style={styles.toggle}
    >
      {t(isExpanded ? 'news.updateInfo.showButton.hide' : 'news.updateInfo.showButton.show')}
    </Text>
  );

  return (
    <View style={containerStyle}>
      <View style={styles.row}>
        <Text isBold style={[styles.label, styles[updateType]]}>
          {t(`news.updateInfo.${updateType}`)}
        </Text>
        {!isExpanded && preview !== '' && renderReason(preview)}
        {!isExpanded && toggle}
      </View>
      {isExpanded && (
        <>
          {renderReason(updateText)}
          {toggle}
        </>
      )}
    </View>
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    row: { flexDirection: 'row', alignItems: 'center', gap: metrics.gridStep },
    label: { fontSize: 11, lineHeight: 16, letterSpacing: 0.4, textTransform: 'uppercase' },
    update: { color: colors.tagInfoTextUpdated },
    correction: { color: colors.tagInfoTextCorrected },
    reasonBox: { flexShrink: 1 },
    reason: { fontSize: 13, lineHeight: 18, color: colors.fadeText },
    toggle: { fontSize: 13, lineHeight: 18, color: colors.link },
  });

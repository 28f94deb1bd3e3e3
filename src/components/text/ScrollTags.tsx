import {
  Pressable,
  ScrollView,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';

import { ContentType } from '@/constants/contentEnums';
import { useAppColors } from '@/hooks/useAppColors';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { t } from '@/i18n/t';
import { isIOS } from '@/platform/device/device';
import { LinearGradient } from '@/platform/drawing/LinearGradient';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';

import { TagChip } from './TagChip';

export type ScrollTagsProps = {
  tags: readonly string[];
  /** Fades the trailing edge. */
  showGradient?: boolean;
  /** Used on Android only, by containers that must not scroll while a finger rests on the tags. */
  onPressIn?: () => void;
  onPressOut?: () => void;
  /** Styles the scrolling content. */
  tagsContentContainer?: StyleProp<ViewStyle>;
  /** Styles the row of chips. */
  tagsContentWrapper?: StyleProp<ViewStyle>;
  /** Styles the fade. */
  gradientContainer?: StyleProp<ViewStyle>;
};

/** A strip of small chips that scrolls sideways. */
export function ScrollTags({
  tags,
  showGradient = true,
  onPressIn,
  onPressOut,
  tagsContentContainer,
  tagsContentWrapper,
  gradientContainer,
}: ScrollTagsProps) {
  const styles = useThemeStyle(styleCreator);
  const colors = useAppColors();
  const distinct = [...new Set(tags)];
  const flash = t('breakingNews.tagAlias');

  const renderTag = (tag: string) => {
    const isFlash = tag === flash;
    const chip = (
      <TagChip
        key={tag}
        containerStyle={isFlash && styles.flash}
        isAltViewTag={tag === ContentType.AltView}
        tag={tag}
        textStyle={isFlash && styles.flashText}
      />
    );
    if (isIOS || !onPressIn) return chip;
    return (
      <Pressable key={tag} accessible={false} onPressIn={onPressIn} onPressOut={onPressOut}>
        {chip}
      </Pressable>
    );
  };

  return (
    <View>
      <ScrollView
        horizontal
        nestedScrollEnabled
        contentContainerStyle={tagsContentContainer}
        importantForAccessibility={distinct.length > 0 ? 'yes' : 'no'}
        showsHorizontalScrollIndicator={false}
        style={styles.strip}
      >
        {/* A tap on the tags is no press on the card around them. */}
        <View onStartShouldSetResponder={() => true} style={[styles.tags, tagsContentWrapper]}>
          {distinct.map(renderTag)}
        </View>
      </ScrollView>
      {showGradient && (
        <LinearGradient
          colors={[`${colors.panel}00`, colors.panel]}
          end={{ x: 1, y: 0 }}
          locations={[0.85, 1]}
          pointerEvents="none"
          start={{ x: 0, y: 0 }}
          style={[styles.fade, gradientContainer]}
        />
      )}
    </View>
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    strip: { flexGrow: 0, maxHeight: 56 },
    tags: { flexDirection: 'row', gap: metrics.gridStep, paddingRight: 4 * metrics.gridStep },
    flash: { backgroundColor: colors.accent },
    flashText: { color: colors.flashTagText },
    fade: { ...StyleSheet.absoluteFill },
  });

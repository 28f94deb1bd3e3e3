import { useRef, useState } from 'react';
import { Pressable, StyleSheet, type View } from 'react-native';

import { useThemeStyle } from '@/hooks/useThemeStyle';
import { t } from '@/i18n/t';
import { findStopAfter } from '@/platform/accessibility/lostFocus';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';

import { Text } from '../text/Text';

/** Leads a keyboard past the long list behind it. Only a keyboard brings it into sight. */
export function SkipLink({ top }: { top: number }) {
  const styles = useThemeStyle(styleCreator);
  const [isFocused, setIsFocused] = useState(false);
  const link = useRef<View>(null);

  const leave = () => {
    const list = link.current instanceof HTMLElement && link.current.nextElementSibling;
    if (list) findStopAfter(list)?.focus();
  };

  return (
    <Pressable
      accessibilityRole="button"
      onBlur={() => setIsFocused(false)}
      // After a press, the focus can come here from a button that has gone.
      onFocus={() => {
        const { current } = link;
        setIsFocused(current instanceof HTMLElement && current.matches(':focus-visible'));
      }}
      onPress={leave}
      ref={link}
      style={[styles.link, { top }, !isFocused && styles.hidden]}
    >
      <Text type="link">{t('common.skipList')}</Text>
    </Pressable>
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    link: {
      position: 'absolute',
      left: 2 * metrics.gridStep,
      zIndex: 1,
      padding: metrics.gridStep,
      borderRadius: metrics.gridStep,
      backgroundColor: colors.panel,
    },
    hidden: { opacity: 0, pointerEvents: 'none' },
  });

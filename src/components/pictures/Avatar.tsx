import { StyleSheet, View } from 'react-native';

import { useThemeStyle } from '@/hooks/useThemeStyle';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';

import { Text } from '../text/Text';

export type AvatarProps = { firstName?: string | null; lastName?: string | null };

/** By code points, so that no character is cut in half. */
const getFirstLetter = (name?: string | null): string => [...(name ?? '')][0] ?? '';

/** The user's initials in a ring. */
export function Avatar({ firstName, lastName }: AvatarProps) {
  const styles = useThemeStyle(styleCreator);

  return (
    <View style={styles.ring}>
      <Text style={styles.initials}>{getFirstLetter(firstName) + getFirstLetter(lastName)}</Text>
    </View>
  );
}

const SIZE = 6 * metrics.gridStep;

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    ring: {
      alignItems: 'center',
      justifyContent: 'center',
      width: SIZE,
      height: SIZE,
      borderWidth: metrics.gridStep / 2,
      borderRadius: SIZE / 2,
      borderColor: colors.border2,
      backgroundColor: colors.fill,
    },
    initials: { fontSize: 18, textTransform: 'uppercase' },
  });

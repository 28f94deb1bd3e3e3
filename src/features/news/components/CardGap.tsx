import { StyleSheet, View } from 'react-native';

import { metrics } from '@/theme/metrics';

/** The height of most cards in a list, with the gap below them. */
export const USUAL_CARD_HEIGHT = 230;

/** The space between two rows of cards. */
export const CardGap = () => <View style={styles.gap} />;

const styles = StyleSheet.create({ gap: { height: 1.5 * metrics.gridStep } });

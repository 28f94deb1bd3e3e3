import { ScrollView, StyleSheet } from 'react-native';

import type { SymbolMetadata } from '@/records/prices/types';
import { metrics } from '@/theme/metrics';

import type { ProfileTabParams } from './profileParams';
import { SymbolItemDetailed } from './SymbolItemDetailed';
import { useProfileInsets } from './useProfileInsets';

type DetailsProps = { route: { params: ProfileTabParams & { symbolMetadata: SymbolMetadata } } };

/** All fields of the symbol. */
export function Details({ route }: DetailsProps) {
  const { top } = useProfileInsets();
  return (
    <ScrollView
      contentContainerStyle={[styles.content, { paddingTop: top }]}
      showsVerticalScrollIndicator={false}
    >
      <SymbolItemDetailed fullSize isYIndicatorVisible={false} item={route.params.symbolMetadata} />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  content: {
    flexGrow: 1,
    paddingHorizontal: 2 * metrics.gridStep,
    paddingBottom: 10 * metrics.gridStep,
  },
});

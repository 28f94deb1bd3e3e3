import { ScrollView, StyleSheet } from 'react-native';

import { metrics } from '@/theme/metrics';

import { usePriceProfile } from '../usePriceProfile';
import type { ProfileTabParams } from './profileParams';
import { SymbolItemDetailed } from './SymbolItemDetailed';
import { useProfileInsets } from './useProfileInsets';

type DetailsProps = { route: { params: ProfileTabParams } };

/** All fields of the symbol. */
export function Details({ route }: DetailsProps) {
  const { top } = useProfileInsets();
  const { symbolMetadata } = usePriceProfile(route.params.priceProfileId);
  return (
    <ScrollView
      contentContainerStyle={[styles.content, { paddingTop: top }]}
      showsVerticalScrollIndicator={false}
    >
      {symbolMetadata && (
        <SymbolItemDetailed fullSize isYIndicatorVisible={false} item={symbolMetadata} />
      )}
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

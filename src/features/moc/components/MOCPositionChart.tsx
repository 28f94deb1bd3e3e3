import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';

import { Text } from '@/components/text/Text';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import { useAppColors } from '@/hooks/useAppColors';
import { t } from '@/i18n/t';
import { metrics } from '@/theme/metrics';

import { getMarkersIds } from '../positions';
import { EmptyWindow } from './EmptyWindow';
import { PositionSurface } from './PositionSurface';
import { StripPanel } from './StripPanel';

type MOCPositionChartProps = Pick<ComponentProps<typeof StripPanel>, 'data' | 'chosen'> & {
  /** For the card of a widget: no line can be pressed, and the circle is as small as possible. */
  isMiniView?: boolean;
};

/** Shows who has traded with whom, for each strip. */
export function MOCPositionChart({ data, chosen, isMiniView = false }: MOCPositionChartProps) {
  const colors = useAppColors();
  const { isTablet } = useTabletContext();
  return (
    <StripPanel chosen={chosen} data={data}>
      {(_strip, index) =>
        // Before the first trade there is nobody to draw.
        getMarkersIds(data, index).length === 0 ? (
          <EmptyWindow />
        ) : (
          <>
            {!isMiniView && (
              <Text brandColor="label" style={styles.hint}>
                {t('moc.position.clickOnLine')}
              </Text>
            )}
            <PositionSurface data={data} index={index} minHeight={isMiniView ? 0 : undefined} />
            {(isTablet || !isMiniView) && (
              <View style={[styles.legend, isMiniView && styles.cardLegend]}>
                <View style={[styles.bar, { backgroundColor: colors.accent }]} />
                <Text brandColor="label" style={styles.name}>
                  {t('moc.position.buyer')}
                </Text>
                <View style={[styles.bar, { backgroundColor: colors.long }]} />
                <Text brandColor="label">{t('moc.position.seller')}</Text>
              </View>
            )}
          </>
        )
      }
    </StripPanel>
  );
}

const styles = StyleSheet.create({
  hint: { padding: 2 * metrics.gridStep, paddingBottom: 0, fontSize: 12, textAlign: 'center' },
  legend: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: metrics.gridStep,
    padding: 2 * metrics.gridStep,
  },
  cardLegend: { position: 'absolute', bottom: 0, padding: metrics.gridStep },
  bar: { width: 20, height: 4 },
  name: { marginRight: metrics.gridStep },
});

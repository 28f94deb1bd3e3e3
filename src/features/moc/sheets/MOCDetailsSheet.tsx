import { ScrollView, StyleSheet, View } from 'react-native';
import Svg, { Circle } from 'react-native-svg';

import { MetaRow } from '@/components/rows/MetaRow';
import { BottomSheet } from '@/components/sheets/BottomSheet';
import { Text } from '@/components/text/Text';
import { useAppColors } from '@/hooks/useAppColors';
import type { Overlays } from '@/hub/names';
import type { OverlayProps } from '@/hub/overlays';
import { t, tName } from '@/i18n/t';
import { tabularFigures } from '@/theme/fonts';
import { metrics } from '@/theme/metrics';

import { GradientLine } from '../components/GradientLine';
import { countCargoes, type MOCDetails } from '../positions';

declare module '@/hub/overlays' {
  interface OverlayParams {
    [Overlays.MOCDetails]: MOCDetails;
  }
}

const columns = [
  ['moc.table.date', 'first'],
  ['moc.position.buyer', 'buyer'],
  ['moc.table.volume', 'cell'],
  ['moc.table.price', 'cell'],
] as const;

const LINE = { x1: 5, y1: 8, x2: 5, y2: 188 };

/** Shows what one participant has sold to another, and how much is missing to a full cargo. */
export function MOCDetailsSheet({
  buyer,
  seller,
  quantity = 0,
  MAX_PARTIALS,
  table = [],
  ...sheet
}: MOCDetails & OverlayProps) {
  const colors = useAppColors();
  const { cargoes, proximity } = countCargoes(quantity, MAX_PARTIALS);
  const hasTraded = quantity !== 0;
  const name = (text: string) => (
    <Text isBold brandColor="headText" style={styles.name}>
      {text}
    </Text>
  );

  return (
    <BottomSheet {...sheet} isGapScreen withCloseButton title={tName('Details')}>
      <ScrollView contentContainerStyle={styles.content} role="article" tabIndex={0}>
        <View style={styles.graphic}>
          {name(buyer)}
          <View style={styles.line}>
            <Svg height={196} width={10}>
              <GradientLine {...LINE} isBold isDotted={cargoes === 0} isNoGradient={!hasTraded} />
              <Circle cx={5} cy={5} fill={hasTraded ? colors.long : colors.label} r={3.5} />
              <Circle cx={5} cy={191} fill={hasTraded ? colors.accent : colors.label} r={3.5} />
            </Svg>
            {hasTraded && (
              <Text brandColor="label" style={[styles.sellsTo, { backgroundColor: colors.panel }]}>
                {t('moc.position.sellsTo')}
              </Text>
            )}
          </View>
          {name(seller)}
        </View>
        <MetaRow topBorder title={t('moc.position.totalPartials')} value={String(quantity)} />
        <MetaRow title={t('moc.position.totalCargoes')} value={String(cargoes)} />
        <MetaRow title={t('moc.position.proximity')} value={String(proximity)} />
        <View style={[styles.row, styles.head]}>
          {columns.map(([key, style]) => (
            <Text key={key} isBold brandColor="label" style={styles[style]}>
              {t(key)}
            </Text>
          ))}
        </View>
        {table.map(({ dateDisplay, buyer: tradeBuyer, volume, price }, index) => (
          <View key={index} accessible style={styles.row}>
            <Text style={styles.first}>{dateDisplay}</Text>
            <Text style={styles.buyer}>{tradeBuyer}</Text>
            <Text style={styles.cell}>{volume}</Text>
            <Text style={styles.cell}>{price}</Text>
          </View>
        ))}
      </ScrollView>
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  content: { paddingHorizontal: 2 * metrics.gridStep, paddingBottom: 5 * metrics.gridStep },
  graphic: { alignItems: 'center', gap: metrics.gridStep, paddingVertical: 3 * metrics.gridStep },
  name: { fontSize: 16 },
  line: { alignItems: 'center', alignSelf: 'stretch', justifyContent: 'center' },
  sellsTo: { position: 'absolute', padding: metrics.gridStep / 2 },
  row: { flexDirection: 'row', paddingVertical: metrics.gridStep },
  head: { marginTop: 2 * metrics.gridStep },
  first: { flex: 1.2, ...tabularFigures },
  buyer: { flex: 1 },
  cell: { flex: 1, textAlign: 'right', ...tabularFigures },
});

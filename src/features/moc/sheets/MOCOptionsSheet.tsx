import { ScrollView, StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import { BottomSheet } from '@/components/sheets/BottomSheet';
import { PreviewOption } from '@/components/sheets/PreviewOption';
import type { Overlays } from '@/hub/names';
import type { OverlayProps } from '@/hub/overlays';
import { t } from '@/i18n/t';
import { SettingsKeys } from '@/store/settings/settingsKeys';
import { setValue } from '@/store/settings/slice';
import { metrics } from '@/theme/metrics';

import type { MOCActivityRow } from '../activity';
import { MOCActivityTable } from '../components/MOCActivityTable';
import { MOCMarketActivityRow } from '../components/MOCMarketActivityRow';
import { isTableChosen } from '../selectors';

/** The orders on screen; the first three are the samples. */
type MOCOptionsParams = { referenceItems: readonly MOCActivityRow[] };

declare module '@/hub/overlays' {
  interface OverlayParams {
    [Overlays.MOCOptions]: MOCOptionsParams;
  }
}

/** Lets the user choose between cards and a table. */
export function MOCOptionsSheet({ referenceItems, ...sheet }: MOCOptionsParams & OverlayProps) {
  const dispatch = useDispatch();
  const isTable = useSelector(isTableChosen);
  const [first] = referenceItems;

  const option = (value: 'default' | 'grid') => ({
    label: t(`moc.marketActivity.options.option_label_${value}`),
    isSelected: isTable === (value === 'grid'),
    onSelect: () => dispatch(setValue({ key: SettingsKeys.mocDisplayOptions, value })),
    testId: `moc-options-${value}`,
  });

  return (
    <BottomSheet {...sheet} withCloseButton title={t('moc.marketActivity.options.title')}>
      <ScrollView>
        <View accessibilityRole="radiogroup">
          <PreviewOption {...option('default')}>
            {first && <MOCMarketActivityRow item={first} />}
          </PreviewOption>
          <PreviewOption {...option('grid')} isLast>
            <View style={styles.table}>
              <MOCActivityTable focusable={false} orders={referenceItems.slice(0, 3)} />
            </View>
          </PreviewOption>
        </View>
      </ScrollView>
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  table: { overflow: 'hidden', height: 220, borderRadius: metrics.gridStep },
});

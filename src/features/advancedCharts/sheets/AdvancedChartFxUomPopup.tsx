import { type ReactNode, useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { DropDown } from '@/components/inputs/DropDown';
import type { DropDownHandle, DropDownItem } from '@/components/inputs/dropDownTypes';
import { OptionsList } from '@/components/lists/OptionsList';
import { KeyboardAvoidingView } from '@/components/screen/KeyboardAvoidingView';
import { BottomSheet } from '@/components/sheets/BottomSheet';
import { SheetBottomButton } from '@/components/sheets/SheetBottomButton';
import { Text } from '@/components/text/Text';
import { ShiftField } from '@/features/calculations/components/ShiftField';
import { findShiftFault } from '@/features/calculations/shift';
import type { OfferSheet } from '@/features/charts/useOffers';
import { useOrientationContext } from '@/hooks/context/useOrientationContext';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import type { Overlays } from '@/hub/names';
import type { OverlayProps } from '@/hub/overlays';
import { t, tName } from '@/i18n/t';
import { isIOS } from '@/platform/device/device';
import { metrics } from '@/theme/metrics';

import type { FxUomOffer, FxUomSettings } from '../pageTypes';
import { toChoice } from '../toChoice';

type FxUomPopupParams = FxUomOffer &
  OfferSheet & { updateFxUomHandler: (settings: FxUomSettings) => void };

declare module '@/hub/overlays' {
  interface OverlayParams {
    [Overlays.AdvancedChartFxUomPopup]: FxUomPopupParams;
  }
}

const options = {
  defaultFxUom: { label: 'Keep original FX/UOM', value: 'defaultFxUom' },
  convertFxUom: { label: 'Convert FX/UOM', value: 'convertFxUom' },
} as const;

const close = { label: 'Close', value: 'close' };
const priceSources = [
  { label: 'High', value: 'high' },
  { label: 'Low', value: 'low' },
  close,
  { label: '(H + L)/2', value: 'hl2' },
];

type Field = 'currentCurrencyCode' | 'currentUnitId' | 'currentPriceSource';

type RowProps = { label: string; isDimmed?: boolean; isOnTop?: boolean; children: ReactNode };

function Row({ label, isDimmed = false, isOnTop = false, children }: RowProps) {
  return (
    <View style={[styles.row, isOnTop && styles.onTop]}>
      <Text style={styles.label}>{label}</Text>
      <View style={[styles.control, isDimmed && styles.dimmed]}>{children}</View>
    </View>
  );
}

/** Asks for the currency, unit, shift and price with which a symbol is plotted. */
export function AdvancedChartFxUomPopup({
  unitConversionTypes,
  chartCurrency,
  currentCurrencyCode,
  currentUnitId,
  plotted: { currency, uom, source, shiftBy = 0 } = {},
  updateFxUomHandler,
  name,
  onEnd,
  onDismiss,
  visible,
}: FxUomPopupParams & OverlayProps) {
  useEffect(() => onEnd, [onEnd]);
  const { isTablet } = useTabletContext();
  const { isLandScape } = useOrientationContext();
  const isFlat = isLandScape && !isTablet;
  const lists = useRef(new Map<Field, DropDownHandle | null>());
  const [openList, setOpenList] = useState<Field>();
  const [settings, setSettings] = useState<Omit<FxUomSettings, 'shiftBy'>>({
    currntFxUomOption: currency || uom ? 'convertFxUom' : 'defaultFxUom',
    currentPriceSource: priceSources.find(({ value }) => value === source) ?? close,
    currentCurrencyCode: currency ? toChoice(currency) : currentCurrencyCode,
    currentUnitId: uom ? toChoice(uom) : currentUnitId,
  });
  const [shift, setShift] = useState(String(shiftBy));
  const change = (changes: Partial<typeof settings>) =>
    setSettings((now) => ({ ...now, ...changes }));
  const isKept = settings.currntFxUomOption === 'defaultFxUom';

  const closeLists = (but?: Field) => {
    for (const [field, list] of lists.current) if (field !== but) list?.close();
    setOpenList(but);
  };

  const units = unitConversionTypes.flatMap(({ label, value, options: members }) => [
    { label, value, selectable: false },
    ...[...members].reverse(),
  ]);

  const renderList = (field: Field, label: string, items: readonly DropDownItem<string>[]) => {
    const isSource = field === 'currentPriceSource';
    return (
      <Row isDimmed={isKept && !isSource} isOnTop={openList === field} label={label}>
        <DropDown
          isNarrow
          defaultValue={settings[field].value}
          disabled={isKept && !isSource}
          dropDownDirection={isSource ? 'TOP' : 'BOTTOM'}
          items={items}
          label={label.replace(/:$/, '')}
          itemSeparator={field !== 'currentUnitId'}
          listMode={isIOS ? 'FLATLIST' : 'MODAL'}
          onSetValue={(value) =>
            value !== settings[field].value && change({ [field]: toChoice(value) })
          }
          ref={(list) => void lists.current.set(field, list)}
          viewStateChange={(isOpen) => {
            if (isOpen) closeLists(field);
          }}
        />
      </Row>
    );
  };

  const sources = priceSources.map((one) => ({ ...one, label: tName(one.label) }));

  const apply = () => {
    updateFxUomHandler({ ...settings, shiftBy: shift === '' ? '' : Number(shift) });
    onDismiss();
  };

  return (
    <BottomSheet
      isDismissAllowed
      withCloseButton
      onDismiss={onDismiss}
      contentContainerStyle={[styles.sheet, { height: isFlat ? 380 : 550 }]}
      subTitle={name}
      title={t('chartPage.convert')}
      visible={visible}
    >
      <ScrollView keyboardShouldPersistTaps="handled" style={styles.control}>
        <OptionsList
          onChangeItem={({ value }) => {
            closeLists();
            change({ currntFxUomOption: value });
          }}
          Options={options}
          value={options[settings.currntFxUomOption]}
        />
        {renderList('currentCurrencyCode', t('advancedChart.label.fx'), chartCurrency)}
        {currentUnitId.value !== 'N/A' &&
          renderList('currentUnitId', t('advancedChart.label.uom'), units)}
        <Row label={t('advancedChart.label.shiftBy')}>
          <ShiftField
            containerStyle={styles.shift}
            label={t('advancedChart.label.shiftBy')}
            onChange={setShift}
            value={shift}
          />
        </Row>
        {renderList('currentPriceSource', t('advancedChart.label.priceSource'), sources)}
      </ScrollView>
      <KeyboardAvoidingView iosOffset={isFlat ? 20 : 280} testID="button-fxpopup">
        <SheetBottomButton
          disabled={findShiftFault(shift) !== undefined}
          onPress={apply}
          title={t('advancedChart.apply')}
        />
      </KeyboardAvoidingView>
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: 2 * metrics.gridStep,
    paddingTop: metrics.gridStep,
  },
  sheet: { maxHeight: '99%' },
  onTop: { zIndex: 1 },
  label: { width: '36%' },
  control: { flex: 1 },
  shift: { width: 'auto', marginHorizontal: 2 * metrics.gridStep },
  dimmed: { opacity: 0.4 },
});

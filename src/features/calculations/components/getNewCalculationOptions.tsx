import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';

import { createHeaderOptions } from '@/components/screen/createHeaderOptions';
import { Text } from '@/components/text/Text';
import { PressArea } from '@/components/touch/PressArea';
import { t } from '@/i18n/t';
import { metrics } from '@/theme/metrics';

import { openEditor } from '../openEditor';
import { getNewCalculationData } from '../selectors';

const FEWEST_OPERANDS = 2;

/** Leads from the ticked symbols to the editor. */
function NewCalculationRightActions({ isOfPrices }: { isOfPrices: boolean }) {
  const { symbols = [] } = useSelector(getNewCalculationData);
  const disabled = symbols.length < FEWEST_OPERANDS;

  const next = () =>
    openEditor({
      title: t('newCalculation.title'),
      filterName: 'New Calculation',
      symbols,
      editItem: {
        type: 'Total',
        uom: 'N/A',
        currency: 'N/A',
        ...(isOfPrices && { operandsType: 'Assessment' }),
      },
      saveNewCalculation: true,
    });

  return (
    <PressArea
      accessibilityLabel="next"
      accessibilityRole="button"
      accessibilityState={{ disabled }}
      disabled={disabled}
      onPress={next}
      style={[styles.next, disabled && styles.dimmed]}
      testID="next-button"
    >
      <Text accessible={false} type="link">
        {t('newCalculation.headerRightText')}
      </Text>
    </PressArea>
  );
}

type Input = {
  route: { params?: { type?: string; title?: string } };
  isScreenReaderEnabled: boolean;
  isTab: boolean;
};

export const getNewCalculationOptions = (input: Input) =>
  createHeaderOptions(input, {
    title: t('newCalculation.title'),
    right: <NewCalculationRightActions isOfPrices={input.route.params?.type === 'searchPrices'} />,
  });

const styles = StyleSheet.create({
  next: { paddingHorizontal: 2 * metrics.gridStep, paddingVertical: metrics.gridStep },
  dimmed: { opacity: 0.5 },
});

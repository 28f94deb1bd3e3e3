import { dequal } from 'dequal';
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { FilterBottomButton } from '@/components/buttons/FilterBottomButton';
import { Error } from '@/components/feedback/Error';
import { Loader } from '@/components/feedback/Loader';
import { ResetFilterItem } from '@/components/filters/items/ResetFilterItem';
import { InputKeyword } from '@/components/inputs/InputKeyword';
import { LineItem } from '@/components/rows/LineItem';
import { KeyboardAvoidingView } from '@/components/screen/KeyboardAvoidingView';
import { Text } from '@/components/text/Text';
import { optionsConversionTypes } from '@/features/analytics/constants';
import { t, tName } from '@/i18n/t';
import { metrics } from '@/theme/metrics';

import { type Choice, type ChoiceKey, fixedChoices, type OptionValues } from '../conversions';
import { readDecimalPlaces } from '../datasets';
import type { DatasetFilter } from '../types';
import { useConversionOptions } from '../useConversionOptions';

type ConversionOptionsFilterRootProps = {
  filter: DatasetFilter;
  /** The values with which the sheet opened. */
  opening: OptionValues;
  values: OptionValues;
  onChange: (changes: Partial<OptionValues>) => void;
  onOpen: (key: ChoiceKey, choices: readonly Choice[]) => void;
  onApply: () => void;
};

const choiceKeys: readonly ChoiceKey[] = ['uom', 'currency', 'frequency', 'view', 'aggregate'];

/** A row for each option that the data set allows. */
export function ConversionOptionsFilterRoot({
  filter,
  opening,
  values,
  onChange,
  onOpen,
  onApply,
}: ConversionOptionsFilterRootProps) {
  const { data, error, isLoading, refetch } = useConversionOptions(filter);
  const choices = data ?? fixedChoices;
  /** Increased to make the field show the corrected text. */
  const [corrections, setCorrections] = useState(0);

  if (isLoading) return <Loader style={styles.fill} />;

  const keys = choiceKeys.filter(
    (key) => choices[key].length > 0 && (key !== 'aggregate' || values.frequency),
  );
  const readPlaces = (text: string) =>
    text ? (readDecimalPlaces(text) ?? values.decimalPlaces) : '';

  return (
    <KeyboardAvoidingView style={styles.fill}>
      <ScrollView keyboardShouldPersistTaps="handled" style={styles.fill}>
        <ResetFilterItem onPress={() => onChange(opening)} title={t('filtersCommon.resetAll')} />
        {keys.map((key) => (
          <LineItem
            key={key}
            accessibilityRole="button"
            onPress={() => onOpen(key, choices[key])}
            rightIcon="Entypo/chevron-thin-right"
            subTitle={tName(values[key] || 'Please select')}
            title={tName(optionsConversionTypes[key])}
          />
        ))}
        <View style={styles.places}>
          <Text testId={optionsConversionTypes.decimalPlaces} type="header">
            {tName(optionsConversionTypes.decimalPlaces)}
          </Text>
          <InputKeyword
            key={corrections}
            error=""
            initialValue={String(values.decimalPlaces)}
            keyboardType="numeric"
            // The number pad has no key for "submit".
            onEdit={(text) => onChange({ decimalPlaces: readPlaces(text) })}
            onSubmit={(text) => {
              onChange({ decimalPlaces: readPlaces(text) });
              if (String(readPlaces(text)) !== text) setCorrections(corrections + 1);
            }}
            placeHolder={tName(optionsConversionTypes.decimalPlaces)}
            setError={() => {}}
            style={styles.field}
          />
        </View>
        {!data && <Error error={error} onRetry={() => void refetch()} />}
      </ScrollView>
      <FilterBottomButton
        disabled={dequal(values, opening)}
        onPress={onApply}
        title={t('filtersCommon.apply')}
      />
    </KeyboardAvoidingView>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  places: { padding: 2 * metrics.gridStep },
  field: { width: '80%' },
});

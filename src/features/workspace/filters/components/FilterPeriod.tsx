/*
 * Lets the user pick a preset period or a custom range with two date pickers. The range and the
 * pending choice are local state that starts from the screen's parameters, and what is marked as
 * chosen is derived from the pending choice at each render. Choosing and resetting both go through
 * `report`, which stores the value and passes it to `onChange` immediately. With `fromSHeards`
 * there is also a button that closes the screen and hands the pending value to `onDone`.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';

import { FilterBottomButton } from '@/components/buttons/FilterBottomButton';
import { useToday } from '@/components/calendar/useToday';
import { type FilterScreenParams, useFilterParams } from '@/components/filters/filterScreenParams';
import { DateFilterItem } from '@/components/filters/items/DateFilterItem';
import { PeriodDatePickerItem } from '@/components/filters/items/PeriodDatePickerItem';
import { ResetFilterItem } from '@/components/filters/items/ResetFilterItem';
import { dateFieldsStyle } from '@/components/filters/items/rowParts';
import { Icon } from '@/components/pictures/Icon';
import { LineItem } from '@/components/rows/LineItem';
import type { DatePair } from '@/constants/datePeriod';
import { useAppColors } from '@/hooks/useAppColors';
import { t, tName } from '@/i18n/t';
import { getPreferences } from '@/store/user/getPreferences';
import { metrics } from '@/theme/metrics';
import { dayjs } from '@/utils/dayjs';
import { readDate } from '@/utils/readDate';

import { getPeriodByLabel, PeriodFilter } from '../../periods';
import {
  getFiveYearsTimePeriod,
  getChosenPeriod,
  getCustomRange,
  getPeriodEntries,
  getRangeBack,
  isSameDays,
  toCustomPeriod,
  toDeviceDays,
} from '../periodValues';
import type { PeriodChoices, PeriodEntry, PeriodValue } from '../types';

export type FilterPeriodParams = FilterScreenParams<PeriodValue> &
  PeriodChoices & {
    /** The screen has its own "Done" button, which goes back and calls `onDone`. */
    fromSHeards?: boolean;
    /**
     * Receives the pending value after the screen was told to go back. `onChange` is independent
     * of it and has already been given each choice.
     */
    onDone?: (value: PeriodValue) => void;
  };

const toDate = (text: string) => new Date(readDate(text));

/**
 * The presets of heards have no date: they start a number of hours before the user chooses them.
 */
const getStart = ({ label, value }: PeriodEntry) =>
  typeof value === 'string' && !Number.isNaN(readDate(value))
    ? value
    : getPeriodByLabel(label).value;

/** The period of a widget: one of its presets, or from one day to another. */
export function FilterPeriod() {
  const { activeFilters, onChange, defaultTimePeriod, defaultFiveYears, fromSHeards, onDone } =
    useFilterParams<FilterPeriodParams>();
  const navigation = useNavigation();
  const colors = useAppColors();
  const preferences = useSelector(getPreferences);
  const today = dayjs(useToday());

  const presets = getPeriodEntries(defaultTimePeriod);
  // The preset flagged as default, else the first one; undefined if there are no presets.
  const defaultLabel = (presets.find(({ isDefault }) => isDefault) ?? presets.at(0))?.label;
  const getLabel = (period: PeriodValue) => getChosenPeriod(period)?.label ?? defaultLabel;
  // The entries the screen was given, not the pending ones. Later choices are built from these, so
  // trying several presets does not pile them up.
  const opening = getPeriodEntries(activeFilters);

  // Computed once and never set again, so it stays the reference for `isUnchanged`. A saved range
  // is found either as the value itself or in its custom entry, and is used only if both ends are
  // filled.
  const [firstRange] = useState(() => {
    const saved =
      getCustomRange(activeFilters) ??
      getCustomRange(opening.filter(({ label }) => label === PeriodFilter.CUSTOM));
    if (saved?.every(Boolean)) return toDeviceDays(saved, preferences);
    return defaultFiveYears ? getFiveYearsTimePeriod(preferences) : getRangeBack(1, 'month', today);
  });
  const [range, setRange] = useState(firstRange);
  const [pending, setPending] = useState(activeFilters);
  const [areDatesShown, setAreDatesShown] = useState(true);

  const chosenLabel = getLabel(pending);
  // With `defaultFiveYears` the date fields show whatever label is chosen.
  const isCustom = defaultFiveYears || chosenLabel === PeriodFilter.CUSTOM;
  // Dates count only while they are in use: with the same preset as at the start, a different
  // range in the background still leaves the button disabled.
  const isUnchanged =
    chosenLabel === getLabel(activeFilters) && (!isCustom || isSameDays(range, firstRange));

  const report = (value: PeriodValue) => {
    setPending(value);
    onChange?.(value);
  };

  const choose = (entry: PeriodEntry) => {
    setAreDatesShown(true);
    // The chosen entry goes first and replaces one with the same label. From [A, B], choosing B
    // gives [B, A], and choosing C gives [C, A, B].
    report([entry, ...opening.filter(({ label }) => label !== entry.label)]);
  };

  const choosePreset = (preset: PeriodEntry) => {
    const { label } = preset;
    // Custom takes over the range now shown in the fields; other presets get their start from
    // `getStart` at the moment of the tap.
    choose({ label, value: label === PeriodFilter.CUSTOM ? range : getStart(preset), type: label });
  };

  const chooseRange = (from: string, to: string) => {
    // The end is cut to the start of its day, while the beginning keeps the time it was passed
    // with.
    const next: DatePair = [from, dayjs(readDate(to)).startOf('day').format()];
    setRange(next);
    choose(toCustomPeriod(next));
  };

  const reset = () => {
    setAreDatesShown(false);
    setRange(getFiveYearsTimePeriod(preferences));
    // With five years the range itself is reported. Otherwise only the default's own entry
    // remains, and the list is empty if the screen was opened without one.
    report(
      defaultFiveYears
        ? getFiveYearsTimePeriod(preferences)
        : opening.filter(({ label }) => label === defaultLabel),
    );
  };

  const finish = () => {
    navigation.goBack();
    onDone?.(pending);
  };

  const [from, to] = range;
  const field = { isSelected: areDatesShown, setIsSelected: setAreDatesShown };
  // Outer limits of the pickers: five years back up to today, or no earliest date and two years
  // ahead. The inner limits are the two dates themselves, so neither picker offers a day beyond
  // the other.
  const earliest = defaultFiveYears ? today.subtract(5, 'year').toDate() : null;
  const latest = (defaultFiveYears ? today : today.add(2, 'year')).toDate();
  // Hidden from screen readers because each row already announces its state through `selection`.
  const check = (
    <Icon
      accessibilityElementsHidden
      color={colors.link}
      style={styles.check}
      importantForAccessibility="no"
      name="Tavrin/item_selected"
      size={20}
    />
  );

  return (
    <View style={styles.fill}>
      <ScrollView>
        <ResetFilterItem onPress={reset} title={t('analyticsTemplate.filter.period.reset')} />
        {presets.map((preset) => (
          <LineItem
            key={preset.label}
            accessibilityRole="radio"
            onPress={() => choosePreset(preset)}
            renderRight={() => preset.label === chosenLabel && check}
            selection={preset.label === chosenLabel ? 'selected' : 'unselected'}
            title={tName(preset.label)}
          />
        ))}
        {isCustom && (
          <DateFilterItem
            contentContainerStyle={dateFieldsStyle}
            isSelected={areDatesShown}
            onPress={() => choose(toCustomPeriod(range))}
            testId="custom-period"
          >
            <PeriodDatePickerItem
              {...field}
              date={from}
              datePickerOptions={{ minimumDate: earliest, maximumDate: toDate(to) }}
              setDate={(date) => chooseRange(dayjs(date).format(), to)}
              type="from"
            />
            <PeriodDatePickerItem
              {...field}
              date={to}
              datePickerOptions={{ minimumDate: toDate(from), maximumDate: latest }}
              setDate={(date) => chooseRange(from, dayjs(date).format())}
              type="to"
            />
          </DateFilterItem>
        )}
      </ScrollView>
      {fromSHeards && (
        <FilterBottomButton
          disabled={isUnchanged}
          onPress={finish}
          title={t('filtersCommon.done')}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  check: { marginRight: 2 * metrics.gridStep },
});

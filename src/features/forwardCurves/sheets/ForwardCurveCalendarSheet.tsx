import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';

import { Calendar } from '@/components/calendar/Calendar';
import { Loader } from '@/components/feedback/Loader';
import { DateField } from '@/components/filters/items/DateField';
import { RadioFilterItem } from '@/components/filters/items/RadioFilterItem';
import { BottomSheet } from '@/components/sheets/BottomSheet';
import { SheetBottomButton } from '@/components/sheets/SheetBottomButton';
import { Text } from '@/components/text/Text';
import { AppConstants } from '@/constants/appConstants';
import type { OfferSheet } from '@/features/charts/useOffers';
import { useBackButton } from '@/hooks/useBackButton';
import type { Overlays } from '@/hub/names';
import type { OverlayProps } from '@/hub/overlays';
import { t } from '@/i18n/t';
import { getPreferences } from '@/store/user/getPreferences';
import { metrics } from '@/theme/metrics';
import { formatDateByCulture } from '@/utils/dates';
import { dayjs } from '@/utils/dayjs';

import { type Day, type DayRange, isClosed, withStart } from '../curveDays';
import { useHolidays } from '../useHolidays';

type CalendarSheetParams = OfferSheet & {
  title: string;
  curveCode: string;
  /** The day of the curve's latest assessment. */
  assessDate: Day;
  /** The holidays in the month of `assessDate`. */
  curveCodeHolidays: readonly Day[];
  handleSelectDateConfirm: (
    range: DayRange,
    holidays: readonly Day[],
    curveCode: string,
    isLatest: boolean,
  ) => void;
};

declare module '@/hub/overlays' {
  interface OverlayParams {
    [Overlays.ForwardCurveCalendarSheet]: CalendarSheetParams;
  }
}

const options = [
  { title: 'Chart latest assesment date', isLatest: true },
  { title: 'Chart specific assesment date', isLatest: false },
];

/** The calendar uses days in the device's time zone. */
const toDate = (day: Day) => dayjs(day).toDate();
const fromDate = (date: Date): Day => dayjs(date).format(AppConstants.CALENDAR_DATE_FORMAT);

/** Lets the user choose the day on which a curve is shown. */
export function ForwardCurveCalendarSheet({
  curveCode,
  assessDate,
  curveCodeHolidays,
  handleSelectDateConfirm,
  name,
  onEnd,
  ...sheet
}: CalendarSheetParams & OverlayProps) {
  useEffect(() => onEnd, [onEnd]);
  const preferences = useSelector(getPreferences);
  const latestRange = { fromDate: assessDate, toDate: assessDate };
  const [isLatest, setIsLatest] = useState(true);
  const [range, setRange] = useState(latestRange);
  const [picking, setPicking] = useState<'from' | 'to'>();
  const leaveCalendar = () => setPicking(undefined);
  useBackButton(leaveCalendar, picking !== undefined);
  const { holidays, isLoading, loadMonth } = useHolidays(curveCode, assessDate, curveCodeHolidays);

  const pick = (day: Day) => {
    setRange(picking === 'from' ? withStart(range, day) : { ...range, toDate: day });
    leaveCalendar();
  };

  const confirm = () => {
    handleSelectDateConfirm(range, holidays, curveCode, isLatest);
    sheet.onDismiss();
  };

  const renderOption = (option: (typeof options)[number]) => {
    const choose = () => {
      setIsLatest(option.isLatest);
      setRange(latestRange);
    };
    return (
      <RadioFilterItem
        key={option.title}
        isSelected={option.isLatest === isLatest}
        onPress={choose}
        onToggle={choose}
        title={option.title}
      />
    );
  };

  const renderField = (type: 'from' | 'to') => (
    <DateField
      isDisabled={isLatest}
      isFaint={isLatest}
      onPress={() => {
        setPicking(type);
        void loadMonth(range[`${type}Date`].slice(0, 7));
      }}
      text={formatDateByCulture(range[`${type}Date`], preferences, { postfixFormat: '' })}
      type={type}
    />
  );

  return (
    <BottomSheet {...sheet} withCloseButton contentContainerStyle={styles.panel} subTitle={name}>
      <View style={styles.content}>
        <ScrollView>
          {picking ? (
            <View style={styles.calendar}>
              <Text
                accessibilityRole="button"
                onPress={leaveCalendar}
                style={styles.back}
                type="link"
              >
                {t('common.back')}
              </Text>
              <Calendar
                // While the holidays are being loaded, no day can be chosen.
                isDayOffered={(date) => !isLoading && !isClosed(fromDate(date), holidays)}
                maximumDate={toDate(assessDate)}
                minimumDate={picking === 'to' ? toDate(range.fromDate) : null}
                onDayPress={(date) => pick(fromDate(date))}
                onMonthChange={({ year, month }) =>
                  void loadMonth(fromDate(new Date(year, month)).slice(0, 7))
                }
                value={toDate(range[`${picking}Date`])}
              />
            </View>
          ) : (
            <>
              {options.map(renderOption)}
              <View style={styles.fields}>
                {renderField('from')}
                {renderField('to')}
              </View>
              <Text brandColor="label" style={styles.note}>
                {t('forwardCurve.datePicker.popupNote')}
              </Text>
            </>
          )}
        </ScrollView>
        {isLoading && picking && <Loader pointerEvents="none" style={StyleSheet.absoluteFill} />}
      </View>
      <SheetBottomButton onPress={confirm} title={t('advancedChart.apply')} />
    </BottomSheet>
  );
}

const step = metrics.gridStep;
const styles = StyleSheet.create({
  panel: { height: 'auto', maxHeight: '99%' },
  /** The calendar fits in, so that the sheet keeps its height. */
  content: { flexGrow: 1, flexShrink: 1, height: 500 },
  calendar: { paddingHorizontal: step },
  back: { alignSelf: 'flex-start', padding: step },
  fields: { flexDirection: 'row', gap: 2 * step, padding: 2 * step },
  note: { paddingHorizontal: 2 * step },
});

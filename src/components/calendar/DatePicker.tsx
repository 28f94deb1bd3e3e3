import { useDeferredValue, useState } from 'react';
import { Modal, Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { AppConstants } from '@/constants/appConstants';
import { useIsSetAside } from '@/hooks/context/useIsSetAside';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import { useBackButton } from '@/hooks/useBackButton';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { t } from '@/i18n/t';
import { platformName } from '@/platform/device/device';
import { colors as themes, type Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';
import { dayjs } from '@/utils/dayjs';

import { Text } from '../text/Text';
import { Calendar } from './Calendar';
import { clampDate, type DateBounds, moveToDay } from './calendarDays';
import { useToday } from './useToday';

export type DatePickerProps = DateBounds & {
  /** The day that is chosen at first; today, unless given. */
  value?: Date;
  title: string;
  /** Receives the chosen day at the time of day that `value` has. */
  onConfirm: (date: Date) => void;
  onCancel: () => void;
};

/** Modal choice of a day; open for as long as it is mounted. It waits with the form that opened it. */
export function DatePicker({ value, title, onConfirm, onCancel, ...bounds }: DatePickerProps) {
  const styles = useThemeStyle(styleCreator);
  const insets = useSafeAreaInsets();
  const { isTablet } = useTabletContext();
  const isSetAside = useIsSetAside();
  const today = useToday();
  const [chosen, setChosen] = useState(() => clampDate(value ?? new Date(today), bounds));

  // On phones an open modal alone gets the back button; in a browser the last listener does. So this
  // one comes back after those of the form.
  const wasSetAside = useDeferredValue(isSetAside);
  useBackButton(onCancel, !wasSetAside);

  return (
    <Modal
      transparent
      animationType="fade"
      onRequestClose={platformName === 'web' ? undefined : onCancel}
      statusBarTranslucent
      supportedOrientations={['portrait', 'landscape']}
      visible={!isSetAside}
    >
      <View style={[styles.screen, isTablet && styles.tabletScreen, { paddingTop: insets.top }]}>
        <Pressable
          accessible={false}
          aria-label={title}
          role="group"
          tabIndex={-1}
          // In a browser the press would also reach the row that opened the picker.
          onPress={() => {}}
          style={[
            styles.card,
            isTablet ? styles.tabletCard : { paddingBottom: insets.bottom + metrics.gridStep },
          ]}
        >
          {/* On a phone on its side, and on a page that is zoomed in, a month is too high. */}
          <ScrollView style={styles.content}>
            <View style={styles.head}>
              <Text brandColor="label" type="small">
                {title}
              </Text>
              <Text isBold style={styles.date}>
                {dayjs(chosen).format(AppConstants.DATE_INPUT_FORMAT)}
              </Text>
            </View>
            <Calendar
              {...bounds}
              onDayPress={(day) => setChosen(moveToDay(chosen, day))}
              value={chosen}
            />
          </ScrollView>
          <View style={styles.buttons}>
            <Text
              containerStyle={styles.button}
              onPress={onCancel}
              style={styles.buttonText}
              testId="date-picker-cancel"
            >
              {t('common.cancel')}
            </Text>
            <Text
              isBold
              containerStyle={[styles.button, styles.confirm]}
              onPress={() => onConfirm(chosen)}
              style={[styles.buttonText, styles.confirmText]}
              testId="date-picker-confirm"
            >
              {t('common.ok')}
            </Text>
          </View>
        </Pressable>
        {/* Behind the card, because a browser gives the focus to what comes first. */}
        <Pressable
          accessibilityLabel={AppConstants.CLOSE_ACTION_SHEET}
          tabIndex={-1}
          onPress={onCancel}
          style={styles.scrim}
        />
      </View>
    </Modal>
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    screen: { flex: 1, justifyContent: 'flex-end' },
    tabletScreen: { alignItems: 'center', justifyContent: 'center' },
    scrim: { ...StyleSheet.absoluteFill, backgroundColor: themes.scrimFade },
    card: {
      zIndex: 1,
      cursor: 'auto',
      outlineStyle: 'solid',
      outlineWidth: 0,
      maxHeight: '100%',
      paddingTop: 2 * metrics.gridStep,
      paddingHorizontal: 2 * metrics.gridStep,
      borderTopLeftRadius: 2 * metrics.gridStep,
      borderTopRightRadius: 2 * metrics.gridStep,
      backgroundColor: colors.panel,
    },
    tabletCard: {
      width: 380,
      paddingBottom: 2 * metrics.gridStep,
      borderRadius: 2 * metrics.gridStep,
    },
    content: { flexGrow: 0 },
    head: { gap: 2, paddingHorizontal: metrics.gridStep, paddingBottom: metrics.gridStep },
    date: { fontSize: 24 },
    buttons: { flexDirection: 'row', gap: metrics.gridStep, marginTop: metrics.gridStep },
    button: {
      flex: 1,
      alignItems: 'center',
      justifyContent: 'center',
      height: 48,
      borderRadius: metrics.gridStep,
      backgroundColor: colors.greyMercury,
    },
    buttonText: { fontSize: 16 },
    confirm: { backgroundColor: colors.link },
    confirmText: { color: themes.light.panel },
  });

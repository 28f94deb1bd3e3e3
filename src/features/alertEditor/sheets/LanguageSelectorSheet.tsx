import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { useDispatch } from 'react-redux';

import { FilterBottomButton } from '@/components/buttons/FilterBottomButton';
import { CheckboxFilterItem } from '@/components/filters/items/CheckboxFilterItem';
import { Icon } from '@/components/pictures/Icon';
import { BottomSheet } from '@/components/sheets/BottomSheet';
import { Text } from '@/components/text/Text';
import { PressArea } from '@/components/touch/PressArea';
import { AlertOptionsType } from '@/features/alerts/alertOptions';
import { type ManageAlertParams, showManageAlert } from '@/features/alerts/manageAlert';
import { alertLanguages } from '@/features/alerts/selectors';
import { setAlertOption, setDefaultAlertOptions } from '@/features/alerts/slice';
import { useAppColors } from '@/hooks/useAppColors';
import { useBackButton } from '@/hooks/useBackButton';
import type { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import type { OverlayProps } from '@/hub/overlays';
import { t } from '@/i18n/t';
import { metrics } from '@/theme/metrics';

import { getLanguageName } from './languageNames';
import { useKeptEdits } from './useKeptEdits';

type LanguageSelectorParams = {
  /** The sheet to go back to. */
  sheet: ManageAlertParams;
  languagesSet: string[];
};

declare module '@/hub/overlays' {
  interface OverlayParams {
    [Overlays.LanguageSelector]: LanguageSelectorParams;
  }
}

/** The page of an alert's sheet on which its languages are chosen. */
export function LanguageSelectorSheet({
  sheet,
  languagesSet,
  ...overlay
}: LanguageSelectorParams & OverlayProps) {
  const colors = useAppColors();
  const dispatch = useDispatch();
  const [ticked, setTicked] = useState(languagesSet);
  const chosen = [...new Set([...languagesSet, ...ticked])].filter((one) => ticked.includes(one));

  const toggle = (language: string) => {
    const others = ticked.filter((one) => one !== language);
    if (others.length === 0) {
      NavigationService.getNotificationManager()?.show({ message: t('alertsNews.emptyToggle') });
    } else {
      setTicked(others.length < ticked.length ? others : [...ticked, language]);
    }
  };

  // Both at once: otherwise the sheet would come back with its old params and reload the alert.
  const goBack = () => {
    overlay.onDismiss();
    showManageAlert({ ...sheet, fromAlertPage: true });
  };

  useBackButton(goBack);
  useKeptEdits();

  const apply = () => {
    dispatch(setAlertOption(AlertOptionsType.Languages, chosen));
    goBack();
  };

  const close = () => {
    overlay.onDismiss();
    NavigationService.getOverlayManager()?.hide();
    dispatch(setDefaultAlertOptions());
  };

  return (
    <BottomSheet
      {...overlay}
      isGapScreen
      withCloseButton
      onDismiss={close}
      title={t('alerts.manageAlert')}
    >
      <PressArea
        accessibilityRole="button"
        onPress={goBack}
        style={styles.back}
        testID="language-back"
      >
        <Icon color={colors.headText} name="Tavrin/arrow2" size={20} />
        <Text type="header">{t('alertsNews.language')}</Text>
      </PressArea>
      <ScrollView>
        {alertLanguages.map((language) => (
          <CheckboxFilterItem
            key={language}
            onPress={() => toggle(language)}
            onToggle={() => toggle(language)}
            selection={ticked.includes(language) ? 'selected' : 'unselected'}
            title={getLanguageName(language)}
          />
        ))}
      </ScrollView>
      <FilterBottomButton
        disabled={chosen.join() === languagesSet.join()}
        onPress={apply}
        title={t('filtersCommon.apply')}
      />
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  back: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 2 * metrics.gridStep,
    height: 48,
    paddingHorizontal: 2 * metrics.gridStep,
  },
});

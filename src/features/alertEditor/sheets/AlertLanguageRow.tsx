import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';

import { Icon } from '@/components/pictures/Icon';
import { LineItem } from '@/components/rows/LineItem';
import { getLanguages, isDigestOfReports } from '@/features/alerts/alertRecord';
import type { ManageAlertParams } from '@/features/alerts/manageAlert';
import { getAlertLanguages } from '@/features/alerts/selectors';
import { type Alert, AlertCode } from '@/features/alerts/types';
import { useAppColors } from '@/hooks/useAppColors';
import { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';
import { getPreferences } from '@/store/user/getPreferences';
import { metrics } from '@/theme/metrics';

import { getLanguageName } from './languageNames';

type AlertLanguageRowProps = { alert: Alert | undefined; sheet: ManageAlertParams };

/** The languages in which an alert is delivered, for users who read another one than English. */
export function AlertLanguageRow({ alert, sheet }: AlertLanguageRowProps) {
  const colors = useAppColors();
  const { language } = useSelector(getPreferences);
  const chosen = useSelector(getAlertLanguages);
  if (language === 'English') return null;

  // A digest that watches prices alone has no place for a language.
  const isWithoutLanguage = alert?.Type === AlertCode.digests && getLanguages(alert).length === 0;
  const languagesSet = isWithoutLanguage ? ['English'] : chosen;
  const canChange = languagesSet.includes(language) && !(alert && isDigestOfReports(alert));
  const openSelector = () =>
    NavigationService.getOverlayManager()?.show({
      id: Overlays.LanguageSelector,
      params: { sheet, languagesSet },
    });

  return (
    <LineItem
      accessibilityRole="button"
      disabled={!canChange}
      onPress={openSelector}
      subTitle={languagesSet.map(getLanguageName).join(', ')}
      testId="language-button"
      title={t('alertsNews.language')}
    >
      {canChange && (
        <Icon color={colors.label} name="Tavrin/arrow" size={20} style={styles.arrow} />
      )}
    </LineItem>
  );
}

const styles = StyleSheet.create({ arrow: { marginHorizontal: 2 * metrics.gridStep } });

import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';

import { RichText } from '@/components/text/RichText';
import type { WidgetKeys } from '@/features/workspace/widgetKinds';
import type { WidgetConfig } from '@/features/workspace/widgetProps';
import { MAIN_ROUTES } from '@/hub/names';
import { t } from '@/i18n/t';
import { mayOpen } from '@/store/menu/mayOpen';
import { getUserFlags } from '@/store/user/selectors';
import { metrics } from '@/theme/metrics';
import { getOwn } from '@/utils/getOwn';

import { getWidgetConfig } from './getWidgetConfig';

/** The kinds that show what only those may read who have the right to its page. */
const pages: Partial<Record<WidgetKeys, string>> = {
  mktActHeards: MAIN_ROUTES.Heards,
  mktActStructuredHeards: MAIN_ROUTES.Heards,
};

const LockedWidget = () => (
  <View style={styles.locked}>
    <RichText style={styles.message}>{t('common.error.menuItemLocked')}</RichText>
  </View>
);

const locked: Partial<WidgetConfig> = { component: LockedWidget, miniComponent: LockedWidget };

/** The components of a kind of widget. A workspace can come from somebody who may read more. */
export function useWidgetConfig(kind: string): Partial<WidgetConfig> {
  const flags = useSelector(getUserFlags);
  return mayOpen(getOwn(pages, kind) ?? '', flags) ? getWidgetConfig(kind) : locked;
}

const styles = StyleSheet.create({
  locked: { flex: 1, justifyContent: 'center', padding: 2 * metrics.gridStep },
  message: { textAlign: 'center' },
});

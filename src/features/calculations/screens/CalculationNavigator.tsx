import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import { EditButton } from '@/components/buttons/EditButton';
import { createHeaderOptions } from '@/components/screen/createHeaderOptions';
import type { HeaderInput } from '@/components/screen/headerTypes';
import { TopTab, TopTabs } from '@/components/screen/TopTabs';
import { getActiveRoute, getCalculationRemoteData } from '@/features/charts/selectors';
import { CALCULATIONS_TABS, type MENU_ROUTES } from '@/hub/names';
import type { ScreenProps } from '@/hub/routes';
import { t } from '@/i18n/t';
import { metrics } from '@/theme/metrics';

import { getEditMode } from '../selectors';
import { setCalculationsEditMode } from '../slice';
import { CalculationsScreen } from './CalculationsScreen';

declare module '@/hub/routes' {
  interface RouteParams {
    [MENU_ROUTES.Calculations]:
      { initialRoute?: typeof CALCULATIONS_TABS.MYCALCULATIONS } | undefined;
  }
}

export function CalculationNavigator({ route }: ScreenProps<typeof MENU_ROUTES.Calculations>) {
  return (
    <TopTabs initialRouteName={route.params?.initialRoute}>
      <TopTab
        component={CalculationsScreen}
        name={CALCULATIONS_TABS.MYCALCULATIONS}
        options={{ tabBarLabel: t('calculation.tabLabels.myCalculations') }}
      />
    </TopTabs>
  );
}

function CalculationRightActions() {
  const dispatch = useDispatch();
  const editMode = useSelector(getEditMode);
  const isOnOwn = useSelector(getActiveRoute) === CALCULATIONS_TABS.MYCALCULATIONS;
  const hasCalculations = useSelector(getCalculationRemoteData).length > 0;
  if (!isOnOwn || !hasCalculations) return null;

  return (
    <View style={styles.action}>
      <EditButton
        isEditing={editMode}
        onPress={() => dispatch(setCalculationsEditMode(!editMode))}
        testIds={{ edit: 'calculation-edit-button', done: 'edit-button' }}
      />
    </View>
  );
}

export const getCalculationsOptions = (input: HeaderInput<typeof MENU_ROUTES.Calculations>) =>
  createHeaderOptions(input, { title: t('calculation.title'), right: <CalculationRightActions /> });

const styles = StyleSheet.create({ action: { paddingHorizontal: 2 * metrics.gridStep } });

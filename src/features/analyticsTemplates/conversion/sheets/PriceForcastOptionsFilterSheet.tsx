import { createStackNavigator } from '@react-navigation/stack';
import { dequal } from 'dequal';
import { useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';

import { guardScreen } from '@/components/screen/guardScreen';
import { BottomSheet } from '@/components/sheets/BottomSheet';
import { getSheetStackOptions, SheetNavigation } from '@/components/sheets/SheetNavigation';
import {
  clearPagination,
  fetchSearchData,
  setSelectedConversion,
} from '@/features/analytics/actions';
import { getId } from '@/features/analytics/slice';
import { PRICE_FORECAST_OPTIONS_FILTER_SCREENS } from '@/features/analytics/templateConstants';
import type { Template } from '@/features/analytics/types';
import { useAnalyticsTemplateSelector } from '@/features/analytics/useAnalyticsTemplateSelector';
import { useUnsavedWork } from '@/hooks/context/useUnsavedWork';
import { useAppColors } from '@/hooks/useAppColors';
import type { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import type { OverlayProps } from '@/hub/overlays';

import type { ConversionScreens } from './conversionScreens';
import { PriceForcastOptionsFilterScreenOne } from './PriceForcastOptionsFilterScreenOne';
import { PriceForcastOptionsFilterScreenTwo } from './PriceForcastOptionsFilterScreenTwo';

type PriceForcastOptionsParams = Template & { title: string };

declare module '@/hub/overlays' {
  interface OverlayParams {
    [Overlays.PriceForcastOptionsFilter]: PriceForcastOptionsParams;
  }
}

const PriceForcastOptionsFilterStack = createStackNavigator<ConversionScreens>();

/** The unit and currency of a price forecast. The choice is only applied with "Apply". */
export function PriceForcastOptionsFilterSheet({
  sector,
  dataType,
  ...sheet
}: PriceForcastOptionsParams & OverlayProps) {
  const template = { sector, dataType };
  const colors = useAppColors();
  const dispatch = useDispatch();
  const { selector } = useAnalyticsTemplateSelector(getId(template));
  const applied = useSelector(selector.selectedConversion) ?? { uom: '', currency: '' };
  const [choice, setChoice] = useState(applied);
  const isChanged = !dequal(choice, applied);
  useUnsavedWork(isChanged);

  const apply = () => {
    NavigationService.getOverlayManager()?.hide();
    dispatch(setSelectedConversion({ ...template, selectedConversion: choice }));
    dispatch(clearPagination(template));
    dispatch(fetchSearchData(template));
  };

  return (
    <BottomSheet {...sheet} isGapScreen withCloseButton>
      <SheetNavigation>
        <PriceForcastOptionsFilterStack.Navigator
          screenLayout={guardScreen}
          screenOptions={getSheetStackOptions(colors)}
        >
          <PriceForcastOptionsFilterStack.Screen
            name={PRICE_FORECAST_OPTIONS_FILTER_SCREENS.SCREEN1}
          >
            {() => (
              <PriceForcastOptionsFilterScreenOne
                canApply={isChanged}
                choice={choice}
                onApply={apply}
                onReset={() => setChoice({ uom: '', currency: '' })}
                template={template}
              />
            )}
          </PriceForcastOptionsFilterStack.Screen>
          <PriceForcastOptionsFilterStack.Screen
            name={PRICE_FORECAST_OPTIONS_FILTER_SCREENS.SCREEN2}
          >
            {({ route }) => (
              <PriceForcastOptionsFilterScreenTwo
                {...route.params}
                onChoose={(side) => setChoice({ ...choice, ...side })}
              />
            )}
          </PriceForcastOptionsFilterStack.Screen>
        </PriceForcastOptionsFilterStack.Navigator>
      </SheetNavigation>
    </BottomSheet>
  );
}

import { createStackNavigator } from '@react-navigation/stack';
import { useState } from 'react';

import { guardScreen } from '@/components/screen/guardScreen';
import { getSheetStackOptions, SheetNavigation } from '@/components/sheets/SheetNavigation';
import { optionsConversionTypes } from '@/features/analytics/constants';
import { ChartSheet } from '@/features/charts/components/ChartSheet';
import { useAppColors } from '@/hooks/useAppColors';
import { type Overlays, WS_OPTIONS } from '@/hub/names';
import type { OverlayProps } from '@/hub/overlays';

import { type Choice, type ChoiceKey, type OptionValues, toOptionValues } from '../conversions';
import type { ConversionOption, DatasetFilter } from '../types';
import { ConversionOptionsFacets } from './ConversionOptionsFacets';
import { ConversionOptionsFilterRoot } from './ConversionOptionsFilterRoot';

type ConversionOptionsParams = {
  title: string;
  filter: DatasetFilter;
  /** What is saved for the data set. */
  option?: ConversionOption;
  onSubmit: (values: OptionValues) => void;
};

declare module '@/hub/overlays' {
  interface OverlayParams {
    [Overlays.WorkspaceConversionOptionsFilter]: ConversionOptionsParams;
  }
}

const Stack = createStackNavigator<{
  [WS_OPTIONS.Root]: undefined;
  [WS_OPTIONS.Facets]: { name: ChoiceKey; value: readonly Choice[] };
}>();

/** The conversions of one data set: the list of options, and over it the choices of one. */
export function WorkspaceConversionOptionsFilter({
  title,
  filter,
  option,
  onSubmit,
  ...sheet
}: ConversionOptionsParams & OverlayProps) {
  const colors = useAppColors();
  const opening = toOptionValues(option);
  const [values, setValues] = useState(opening);
  const change = (changes: Partial<OptionValues>) =>
    setValues((known) => ({ ...known, ...changes }));

  const apply = () => {
    onSubmit(values);
    sheet.onDismiss();
  };

  return (
    <ChartSheet {...sheet} title={title}>
      <SheetNavigation>
        <Stack.Navigator screenLayout={guardScreen} screenOptions={getSheetStackOptions(colors)}>
          <Stack.Screen name={WS_OPTIONS.Root} options={{ headerShown: false }}>
            {({ navigation }) => (
              <ConversionOptionsFilterRoot
                filter={filter}
                onApply={apply}
                onChange={change}
                onOpen={(name, value) => navigation.navigate(WS_OPTIONS.Facets, { name, value })}
                opening={opening}
                values={values}
              />
            )}
          </Stack.Screen>
          <Stack.Screen
            name={WS_OPTIONS.Facets}
            options={({ route }) => ({ title: optionsConversionTypes[route.params.name] })}
          >
            {({ navigation, route: { params } }) => (
              <ConversionOptionsFacets
                choices={params.value}
                onPress={(choice) => {
                  if (typeof choice !== 'string') {
                    navigation.push(WS_OPTIONS.Facets, { ...params, value: choice.UOM });
                    return;
                  }
                  change({ [params.name]: choice });
                  navigation.popToTop();
                }}
              />
            )}
          </Stack.Screen>
        </Stack.Navigator>
      </SheetNavigation>
    </ChartSheet>
  );
}

import { createStackNavigator } from '@react-navigation/stack';
import { dequal } from 'dequal';
import { useState } from 'react';

import { guardScreen } from '@/components/screen/guardScreen';
import { getSheetStackOptions, SheetNavigation } from '@/components/sheets/SheetNavigation';
import { optionsConversionTypes } from '@/features/analytics/constants';
import { useUnsavedWork } from '@/hooks/context/useUnsavedWork';
import { useAppColors } from '@/hooks/useAppColors';
import { WS_OPTIONS } from '@/hub/names';
import { tName } from '@/i18n/t';

import { type Choice, type ChoiceKey, type OptionValues, toOptionValues } from '../conversions';
import type { ConversionOption, DatasetFilter } from '../types';
import { ConversionOptionsFacets } from './ConversionOptionsFacets';
import { ConversionOptionsFilterRoot } from './ConversionOptionsFilterRoot';

export type ConversionOptionsInputs = {
  filter: DatasetFilter;
  /** The saved options of the data set. */
  option?: ConversionOption;
  onSubmit: (values: OptionValues) => void;
};

const Stack = createStackNavigator<{
  [WS_OPTIONS.Root]: undefined;
  [WS_OPTIONS.Facets]: { name: ChoiceKey; value: readonly Choice[] };
}>();

/** The list of options, and over it the choices of one. */
export function ConversionOptionsFilterNavigator({
  filter,
  option,
  onSubmit,
}: ConversionOptionsInputs) {
  const colors = useAppColors();
  const opening = toOptionValues(option);
  const [values, setValues] = useState(opening);
  useUnsavedWork(!dequal(values, opening));
  const change = (changes: Partial<OptionValues>) =>
    setValues((known) => ({ ...known, ...changes }));

  return (
    <SheetNavigation>
      <Stack.Navigator screenLayout={guardScreen} screenOptions={getSheetStackOptions(colors)}>
        <Stack.Screen name={WS_OPTIONS.Root} options={{ headerShown: false }}>
          {({ navigation }) => (
            <ConversionOptionsFilterRoot
              filter={filter}
              onApply={() => onSubmit(values)}
              onChange={change}
              onOpen={(name, value) => navigation.navigate(WS_OPTIONS.Facets, { name, value })}
              opening={opening}
              values={values}
            />
          )}
        </Stack.Screen>
        <Stack.Screen
          name={WS_OPTIONS.Facets}
          options={({ route }) => ({ title: tName(optionsConversionTypes[route.params.name]) })}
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
  );
}

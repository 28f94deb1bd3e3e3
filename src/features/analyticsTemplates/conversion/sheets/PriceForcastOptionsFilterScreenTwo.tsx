import { useNavigation } from '@react-navigation/native';

import { FlatList } from '@/components/lists/FlatList';
import { LineItem } from '@/components/rows/LineItem';
import { PRICE_FORECAST_OPTIONS_FILTER_SCREENS } from '@/features/analytics/templateConstants';
import type { Conversion } from '@/features/analytics/types';

import type { UnitGroup } from '../unitGroups';
import type { ConversionListParams, ConversionNavigation } from './conversionScreens';

type PriceForcastOptionsFilterScreenTwoProps = ConversionListParams & {
  onChoose: (side: Partial<Conversion>) => void;
};

/** The groups of units, the units of one group, or the currencies. */
export function PriceForcastOptionsFilterScreenTwo({
  uomConversionList,
  currencyConversionList,
  isLastScreen = false,
  onChoose,
}: PriceForcastOptionsFilterScreenTwoProps) {
  const navigation = useNavigation<ConversionNavigation>();

  const handlePress = (item: UnitGroup | string) => {
    if (typeof item === 'string') {
      onChoose(uomConversionList ? { uom: item } : { currency: item });
      navigation.popToTop();
      return;
    }
    navigation.push(PRICE_FORECAST_OPTIONS_FILTER_SCREENS.SCREEN2, {
      uomConversionList: item.uomConversionList,
      isLastScreen: true,
    });
  };

  return (
    <FlatList<UnitGroup | string>
      data={uomConversionList ?? currencyConversionList}
      keyExtractor={(_item, index) => String(index)}
      renderItem={({ item }) => (
        <LineItem
          onPress={() => handlePress(item)}
          rightIcon={isLastScreen ? undefined : 'Entypo/chevron-thin-right'}
          title={typeof item === 'string' ? item : item.Category}
        />
      )}
    />
  );
}

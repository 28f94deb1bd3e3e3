import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import { Checkbox } from '@/components/inputs/Checkbox';
import { SymbolItemContainer } from '@/features/prices/components/SymbolItemContainer';
import type { PriceSymbol } from '@/records/prices/types';
import { metrics } from '@/theme/metrics';

import { isSymbolSelected } from '../../picker/selectors';
import { toggleSymbols } from '../../picker/slice';
import type { PickerProps } from './pickerTypes';

type SelectableSymbolItemProps = Omit<PickerProps, 'targetWatchlist'> & { item: PriceSymbol };

/** A price; a tap ticks it, or passes it to the owner of the picker. */
export function SelectableSymbolItem({ item, viewConfig, callback }: SelectableSymbolItemProps) {
  const dispatch = useDispatch();
  const isSelected = useSelector(isSymbolSelected(item.Symbol));

  const handlePress = () => {
    if (viewConfig.showCheckBox)
      dispatch(toggleSymbols({ symbols: [item], isChecked: !isSelected }));
    else callback?.(item);
  };

  return (
    <View style={styles.row}>
      {viewConfig.showCheckBox && (
        <Checkbox
          accessibilityLabel={item.Description ?? item.Symbol}
          onPress={handlePress}
          selection={isSelected ? 'selected' : 'unselected'}
        />
      )}
      <SymbolItemContainer
        isShowChart
        item={item}
        onPress={handlePress}
        style={styles.price}
        viewConfig={viewConfig}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 1.5 * metrics.gridStep,
    marginBottom: metrics.gridStep,
  },
  price: { flex: 1 },
});

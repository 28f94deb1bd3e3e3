import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';

import { DropDown } from '@/components/inputs/DropDown';
import type { DropDownHandle } from '@/components/inputs/dropDownTypes';
import { t } from '@/i18n/t';
import { isIOS } from '@/platform/device/device';
import { metrics } from '@/theme/metrics';

import { useTopicPageSelector } from '../useTopicPageSelector';

type GridSelectDropDownProps = {
  id: string;
  handleChangeGrid: (title: string) => void;
  /** For screens with little height. */
  isNarrow?: boolean;
};

/** Lets the user choose among the price grids of a page that has several. */
export function GridSelectDropDown({ id, handleChangeGrid, isNarrow }: GridSelectDropDownProps) {
  const { selector, gridId } = useTopicPageSelector(id);
  const names = useSelector(selector.getGridNames);
  const dropDown = useRef<DropDownHandle>(null);

  const isFocused = useIsFocused();
  useEffect(() => {
    if (!isFocused) dropDown.current?.close();
  }, [isFocused]);

  if (names.length <= 1) return null;
  return (
    <View style={isNarrow ? styles.narrowFrame : styles.frame}>
      <DropDown
        ref={dropDown}
        containerStyle={isNarrow ? styles.narrowField : styles.field}
        defaultValue={gridId}
        isNarrow={isNarrow}
        items={names.map((name) => ({ label: name, value: name }))}
        label={t('search.subMenu.table')}
        listMode={isIOS ? 'FLATLIST' : 'MODAL'}
        onSetValue={handleChangeGrid}
      />
    </View>
  );
}

const step = metrics.gridStep;
const styles = StyleSheet.create({
  frame: { height: 8 * step },
  field: { height: 6 * step, marginVertical: step },
  narrowFrame: { height: 6 * step },
  narrowField: { marginVertical: 0, marginTop: step },
});

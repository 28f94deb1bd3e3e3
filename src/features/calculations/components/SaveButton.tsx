import { StyleSheet, View } from 'react-native';

import {
  FilterBottomButton,
  type FilterBottomButtonProps,
} from '@/components/buttons/FilterBottomButton';
import { Loader } from '@/components/feedback/Loader';
import { metrics } from '@/theme/metrics';

type SaveButtonProps = Pick<FilterBottomButtonProps, 'title' | 'disabled' | 'onPress'> & {
  /** Whether its press is being answered. */
  isSaving: boolean;
};

/** The button of a sheet that stays open until its calculation is saved or plotted. */
export const SaveButton = ({ isSaving, disabled, ...button }: SaveButtonProps) => (
  <View>
    <FilterBottomButton {...button} disabled={disabled || isSaving} />
    {isSaving && <Loader style={styles.wheel} />}
  </View>
);

const styles = StyleSheet.create({
  wheel: { position: 'absolute', top: 2 * metrics.gridStep, right: 2 * metrics.gridStep },
});

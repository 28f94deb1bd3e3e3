import { StyleSheet, View } from 'react-native';

import { Icon } from '@/components/pictures/Icon';
import { Text } from '@/components/text/Text';
import { useAppColors } from '@/hooks/useAppColors';
import { metrics } from '@/theme/metrics';

/** Marks a tab that shows a function of the template's data. */
export function AnalyticTemplateFunBox() {
  const colors = useAppColors();

  return (
    <View style={[styles.box, { borderColor: colors.border2, backgroundColor: colors.panel }]}>
      <Text isBold type="small">
        PARAMETERS
      </Text>
      <Icon
        accessibilityLabel="function"
        color={colors.label}
        name="Tavrin/function_icon"
        size={15}
        testId="analytics-template-function-icon"
      />
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: metrics.gridStep,
    marginVertical: metrics.gridStep,
    paddingHorizontal: 2 * metrics.gridStep,
    borderWidth: 1,
    borderRadius: metrics.gridStep,
  },
});

import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { Checkbox } from '@/components/inputs/Checkbox';
import { Text } from '@/components/text/Text';
import { configService } from '@/config/configService';
import { metrics } from '@/theme/metrics';

const { featureFlags } = configService;

/** Switches a feature on or off until the app ends. */
export function FeatureFlagToggle({ id }: { id: string }) {
  const [value, setValue] = useState(() => featureFlags.getValue(id));

  useEffect(
    () =>
      featureFlags.addFeatureFlagListener((key, changed) => {
        if (key === id) setValue(changed);
      }),
    [id],
  );

  const toggle = () => featureFlags.setFeatureFlagOverride(id, !value);

  return (
    <View style={styles.row}>
      <Checkbox
        accessibilityLabel={id}
        onPress={toggle}
        selection={value === true ? 'selected' : 'unselected'}
        testId={id}
      />
      <Text accessible={false} onPress={toggle} style={styles.label}>
        {id}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: metrics.gridStep },
  label: { flexShrink: 1, fontSize: 13 },
});

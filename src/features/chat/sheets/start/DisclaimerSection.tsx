import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { Icon } from '@/components/pictures/Icon';
import { Text } from '@/components/text/Text';
import { PressArea } from '@/components/touch/PressArea';
import { useAppColors } from '@/hooks/useAppColors';
import { metrics } from '@/theme/metrics';

import type { DisclaimerItem } from '../../service';

/** A content type that can be opened to see what the chat offers for it. */
export function DisclaimerSection({ title, content }: DisclaimerItem) {
  const colors = useAppColors();
  const [isExpanded, setIsExpanded] = useState(false);

  return (
    <View style={[styles.section, { borderBottomColor: colors.fadeLine }]}>
      <PressArea
        accessibilityLabel={title}
        accessibilityRole="button"
        accessibilityState={{ expanded: isExpanded }}
        onPress={() => setIsExpanded(!isExpanded)}
        style={styles.row}
      >
        <Text isBold style={styles.text}>
          {title}
        </Text>
        <View style={{ transform: [{ rotate: isExpanded ? '270deg' : '90deg' }] }}>
          <Icon color={colors.label} name="Tavrin/arrow" size={20} testId="chevron-button" />
        </View>
      </PressArea>
      {isExpanded &&
        content.map((line, place) => (
          <View key={place} accessible style={styles.line}>
            <Text brandColor="bodyText">•</Text>
            <Text brandColor="bodyText" style={styles.text}>
              {line}
            </Text>
          </View>
        ))}
    </View>
  );
}

const styles = StyleSheet.create({
  section: { borderBottomWidth: StyleSheet.hairlineWidth },
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 44 },
  line: { flexDirection: 'row', gap: metrics.gridStep, paddingBottom: metrics.gridStep },
  text: { flex: 1 },
});

import { StyleSheet, View } from 'react-native';

import { Icon } from '@/components/pictures/Icon';
import { Text } from '@/components/text/Text';
import { PressArea } from '@/components/touch/PressArea';
import { useAppColors } from '@/hooks/useAppColors';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { platformName } from '@/platform/device/device';
import { metrics } from '@/theme/metrics';

import { frameStyles, shorten } from '../frameStyles';

const LABEL_LIMIT = 20;

/** In a browser a tab list may only contain tabs, but this one also contains buttons. */
const role = platformName === 'web' ? 'button' : 'tab';

type HeaderTabProps = {
  title: string;
  /** Read after the title by screen readers: "2 of 3". */
  place: string;
  isSelected: boolean;
  onPress: () => void;
  /** Only the selected tab has these two. */
  onLongPress: () => void;
  onDelete: () => void;
  /** Called with the width of the tab. */
  onWidth: (width: number) => void;
};

export function HeaderTab({
  title,
  place,
  isSelected,
  onPress,
  onLongPress,
  onDelete,
  onWidth,
}: HeaderTabProps) {
  const frame = useThemeStyle(frameStyles);
  const colors = useAppColors();
  const spokenTitle = title.slice(title.lastIndexOf('/') + 1) || title;

  return (
    <View onLayout={({ nativeEvent }) => onWidth(nativeEvent.layout.width)}>
      <View style={[frame.tab, isSelected && frame.selectedTab]}>
        <PressArea
          accessible
          accessibilityLabel={spokenTitle}
          accessibilityRole={role}
          accessibilityState={{ selected: isSelected }}
          accessibilityValue={{ text: place }}
          onLongPress={isSelected ? onLongPress : undefined}
          onPress={onPress}
          style={styles.label}
          testID="tabButtonContainer"
        >
          <Text
            numberOfLines={1}
            style={[frame.tabText, isSelected && frame.selectedTabText]}
            testId={`widget-name-${title}`}
          >
            {shorten(title, LABEL_LIMIT)}
          </Text>
        </PressArea>
        <Icon
          accessibilityLabel={spokenTitle}
          accessibilityValue={{ text: 'delete' }}
          color={isSelected ? colors.label : colors.pressed}
          containerStyle={styles.delete}
          disabled={!isSelected}
          name="AntDesign/closecircleo"
          onPress={onDelete}
          size={20}
          testId={`delete-button-${title}`}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  label: { justifyContent: 'center', height: '100%', paddingLeft: 2 * metrics.gridStep },
  delete: { alignItems: 'center', justifyContent: 'center', width: 44, height: '100%' },
});

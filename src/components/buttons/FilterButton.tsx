import { StyleSheet, View } from 'react-native';

import { useAccessibility } from '@/hooks/accessibility/useAccessibility';
import { useAppColors } from '@/hooks/useAppColors';
import { useOfflineModeInfo } from '@/hooks/useOfflineModeInfo';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { accessibilityProps } from '@/platform/accessibility/accessibilityProps';
import type { ColorKey, Palette } from '@/theme/colors';
import { testIdProps } from '@/utils/testIdProps';

import { Icon, type IconName } from '../pictures/Icon';
import { ActivityButtonTypes } from './ActivityButtonTypes';
import { FLOATING_BUTTON_SIZE, floatingButtonStyle } from './floatingButtonStyle';
import { useFloatingPlace } from './useFloatingPlace';

export type FilterButtonProps = {
  type?: ActivityButtonTypes;
  /** Also called while `isDisabled`, so that the screen can say why nothing happens. */
  onPress?: () => void;
  isActive?: boolean;
  /** Slot counted from the right edge. */
  position?: number;
  testId?: string;
  accessibilityLabel?: string;
  /** Dims the icon. */
  isDisabled?: boolean;
  isLoading?: boolean;
  /** Icon size. */
  size?: number;
  hideForAccessibility?: boolean;
  /** Moves the button clear of the notch in landscape. */
  addExtraPadding?: boolean;
};

type Kind = { active: IconName; inactive: IconName; isOfflineToo: boolean; activeColor: ColorKey };

const kind = (
  active: IconName,
  inactive: IconName,
  isOfflineToo: boolean,
  activeColor: ColorKey = 'link',
): Kind => ({ active, inactive, isOfflineToo, activeColor });

const KINDS: Record<ActivityButtonTypes, Kind> = {
  [ActivityButtonTypes.Filter]: kind('Tavrin/filter-selected', 'Tavrin/filter', false),
  [ActivityButtonTypes.SaveSearch]: kind('Tavrin/favorite2', 'Tavrin/favorite', true),
  [ActivityButtonTypes.AddToChart]: kind('Tavrin/chart', 'Tavrin/chart', true),
  [ActivityButtonTypes.Alert]: kind('Tavrin/alert2', 'Tavrin/alert', false, 'accent'),
  [ActivityButtonTypes.Info]: kind('Tavrin/i_icon', 'Tavrin/i_icon', true),
  [ActivityButtonTypes.Plus]: kind('Tavrin/plus_square', 'Tavrin/plus_square', false),
  [ActivityButtonTypes.Bookmark]: kind('Tavrin/bookmark2', 'Tavrin/bookmark', false),
};

/** The round button that floats over the lower right corner of a list. */
export function FilterButton({
  type = ActivityButtonTypes.Filter,
  onPress,
  isActive = false,
  position = 0,
  testId = 'filter-button',
  accessibilityLabel = 'filter',
  isDisabled = false,
  isLoading = false,
  size = 24,
  hideForAccessibility = false,
  addExtraPadding = false,
}: FilterButtonProps) {
  const styles = useThemeStyle(styleCreator);
  const colors = useAppColors();
  const place = useFloatingPlace(position, addExtraPadding);
  const { isOfflineMode } = useOfflineModeInfo();
  const [, isAppReachable] = useAccessibility();
  const { active, inactive, isOfflineToo, activeColor } = KINDS[type];

  if (isOfflineMode && !isOfflineToo) return null;

  const isHidden = hideForAccessibility || !isAppReachable;

  return (
    <View
      {...testIdProps(testId, { selected: isActive })}
      {...accessibilityProps({
        accessibilityElementsHidden: hideForAccessibility,
        importantForAccessibility: isHidden ? 'no-hide-descendants' : 'auto',
      })}
      style={[styles.frame, place]}
    >
      <Icon
        accessibilityLabel={accessibilityLabel}
        color={isActive ? colors[activeColor] : colors.label}
        containerStyle={styles.button}
        isLoading={isLoading}
        name={isActive ? active : inactive}
        onPress={onPress ?? (() => {})}
        selected={isActive}
        size={size}
        style={isDisabled && styles.dimmed}
        testId={testId}
      />
    </View>
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    frame: { position: 'absolute', zIndex: 16, width: FLOATING_BUTTON_SIZE },
    button: floatingButtonStyle(colors),
    dimmed: { opacity: 0.3 },
  });

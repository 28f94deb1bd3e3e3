import { StyleSheet, View } from 'react-native';

import { useThemeStyle } from '@/hooks/useThemeStyle';
import { t } from '@/i18n/t';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';

import { Loader } from '../feedback/Loader';
import { Icon, type IconName } from '../pictures/Icon';
import { Text } from '../text/Text';
import { PressArea } from '../touch/PressArea';
import type { ContextMenuLinkItem } from './contextMenuTypes';

const ICON_SIZE = 20;

type ContextMenuRowProps = {
  item: ContextMenuLinkItem;
  isEllipsEnd: boolean;
};

const getLabel = ({ title, translate, extraValue = '' }: ContextMenuLinkItem) => {
  if (title) return title;
  return translate && t(translate, { extraValue });
};

const getIconName = ({ icon, hasIconFamily }: ContextMenuLinkItem) =>
  // A full name is passed on as it is, without a check.
  (hasIconFamily ? icon : `Tavrin/${icon}`) as IconName;

export function ContextMenuRow({ item, isEllipsEnd }: ContextMenuRowProps) {
  const styles = useThemeStyle(styleCreator);
  const { icon, isActive, disabled, selected = false, isLoading, callback } = item;
  const label = getLabel(item);
  const state = [isActive && styles.active, disabled && styles.disabled];

  return (
    <PressArea
      accessibilityLabel={label}
      accessibilityRole="button"
      accessibilityState={{ selected, disabled }}
      accessible
      disabled={disabled}
      onPress={callback}
      style={[styles.row, item.itemStyle]}
      testID={item.key ?? item.translate}
    >
      {isLoading && <Loader size={ICON_SIZE} style={styles.iconCell} />}
      {!isLoading && icon ? (
        <Icon
          name={getIconName(item)}
          size={ICON_SIZE}
          style={[styles.iconCell, styles.icon, state, item.iconColorOverride]}
        />
      ) : null}
      {label ? (
        <Text
          ellipsizeMode={isEllipsEnd ? 'tail' : undefined}
          numberOfLines={isEllipsEnd ? 1 : undefined}
          style={[styles.label, isEllipsEnd && styles.cutLabel, state, item.textColorOverride]}
        >
          {label}
        </Text>
      ) : null}
      {selected && (
        <View style={styles.check}>
          <Icon name="FontAwesome6/check" size={ICON_SIZE} style={styles.icon} />
        </View>
      )}
    </PressArea>
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      minHeight: 52,
      marginLeft: metrics.gridStep,
      borderBottomWidth: StyleSheet.hairlineWidth,
      borderBottomColor: colors.fadeLine,
    },
    iconCell: { width: 30, textAlign: 'center' },
    icon: { color: colors.label },
    label: {
      flexShrink: 1,
      marginLeft: 2 * metrics.gridStep,
      paddingVertical: metrics.gridStep,
      fontSize: 16,
      lineHeight: 22,
    },
    cutLabel: { maxWidth: '85%' },
    active: { color: colors.accent },
    disabled: { color: colors.fadeText },
    check: { marginLeft: 'auto', paddingHorizontal: 2 * metrics.gridStep },
  });

import { LayoutAnimation, StyleSheet } from 'react-native';

import { resetHeaderAnimation } from '@/hooks/header/useHeaderAnimation';
import { useAppColors } from '@/hooks/useAppColors';
import { t } from '@/i18n/t';
import { metrics } from '@/theme/metrics';

import { Icon } from '../pictures/Icon';
import { Text } from '../text/Text';

type EditButtonProps = {
  isEditing: boolean;
  /** The typed text cannot be saved. */
  isBlocked?: boolean;
  onPress: () => void;
  testIds: { edit: string; done: string };
};

/** Begins and ends the editing of a list, from its header. */
export function EditButton({ isEditing, isBlocked = false, onPress, testIds }: EditButtonProps) {
  const colors = useAppColors();

  const handlePress = () => {
    resetHeaderAnimation();
    if (isEditing && isBlocked) return;
    LayoutAnimation.configureNext(LayoutAnimation.Presets.easeInEaseOut);
    onPress();
  };

  if (isEditing) {
    return (
      <Text
        accessibilityLabel="done"
        onPress={handlePress}
        style={isBlocked && styles.blocked}
        testId={testIds.done}
        type="link"
      >
        {t('bookmarks.header.button.done')}
      </Text>
    );
  }
  return (
    <Icon
      accessibilityLabel="edit"
      color={colors.link}
      hitSlop={metrics.hitSlopExtraSmall}
      name="Tavrin/edit-icon"
      onPress={handlePress}
      size={20}
      testId={testIds.edit}
    />
  );
}

const styles = StyleSheet.create({ blocked: { opacity: 0.4 } });

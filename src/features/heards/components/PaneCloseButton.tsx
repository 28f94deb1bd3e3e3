import { Icon } from '@/components/pictures/Icon';
import { useAppColors } from '@/hooks/useAppColors';

const SIZE = 48;

/** Closes the article beside a list of heards. */
export const PaneCloseButton = ({ onPress }: { onPress: () => void }) => (
  <Icon
    accessibilityLabel="close"
    color={useAppColors().label}
    containerStyle={style}
    name="Tavrin/cross"
    onPress={onPress}
    size={20}
    testId="close-button"
  />
);

const style = {
  alignItems: 'center',
  justifyContent: 'center',
  width: SIZE,
  height: SIZE,
} as const;

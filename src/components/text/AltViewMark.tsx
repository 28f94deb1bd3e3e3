import { useAppColors } from '@/hooks/useAppColors';

import { Icon } from '../pictures/Icon';

/** The icon behind the word in an AltView tag. */
export function AltViewMark() {
  const colors = useAppColors();
  return (
    <>
      {' '}
      <Icon
        accessibilityLabel="split"
        color={colors.bodyText}
        name="Tavrin/split"
        size={13}
        testId="altview-button"
      />
    </>
  );
}

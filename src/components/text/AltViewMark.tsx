import { useAppColors } from '@/hooks/useAppColors';

import { Icon } from '../pictures/Icon';

/** What follows the word in the tag of an AltView. */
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

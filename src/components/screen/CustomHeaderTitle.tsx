import { useWindowDimensions } from 'react-native';

import { useAccessibility } from '@/hooks/accessibility/useAccessibility';
import { useScreenName } from '@/hooks/accessibility/useScreenName';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { metrics } from '@/theme/metrics';

import { Text } from '../text/Text';
import { headerStyleCreator, twoLineTitle } from './stackHeaderStyles';

type CustomHeaderTitleProps = {
  title: string;
  /** Keeps a long title clear of what stands beside it. */
  isMaxWidth?: boolean;
  /** Leaves room for two buttons on each side; the title may take a second line instead. */
  isNarrow?: boolean;
};

/** The title of the standard header, which screens have while a screen reader is on. */
export function CustomHeaderTitle({
  title,
  isMaxWidth = false,
  isNarrow = false,
}: CustomHeaderTitleProps) {
  const styles = useThemeStyle(headerStyleCreator);
  const { width } = useWindowDimensions();
  useScreenName(title);
  // False while a modal layer hides the screens below it.
  const [, isReachable] = useAccessibility();

  return (
    <Text
      isHeaderView
      accessible={isReachable}
      importantForAccessibility={isReachable ? 'yes' : 'no-hide-descendants'}
      {...(isNarrow ? twoLineTitle : { numberOfLines: 1 })}
      style={[
        styles.headerTitle,
        isMaxWidth && { maxWidth: width - 20 * metrics.gridStep },
        isNarrow && {
          maxWidth: Math.max(width - 24 * metrics.gridStep, 18 * metrics.gridStep),
          textAlign: 'center',
        },
      ]}
      testId={title}
    >
      {title}
    </Text>
  );
}

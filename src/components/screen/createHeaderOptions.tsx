import type { ReactNode } from 'react';

import { BackButton } from './BackButton';
import { CustomHeaderTitle } from './CustomHeaderTitle';
import type { HeaderOptions } from './headerTypes';
import { ScreenHeader } from './ScreenHeader';

type HeaderParts = {
  title: string;
  /** The back arrow, unless given. */
  left?: ReactNode;
  right?: ReactNode;
  /** Whether the header needs a shadow: yes, unless tabs below it separate it from the screen. */
  hasShadow?: boolean;
};

/**
 * The collapsing header of a screen, or the standard one with the same parts for a screen reader.
 */
export function createHeaderOptions(
  { isScreenReaderEnabled, isTab }: { isScreenReaderEnabled: boolean; isTab: boolean },
  { title, left = <BackButton canGoBack={!isTab} />, right, hasShadow }: HeaderParts,
): HeaderOptions {
  return isScreenReaderEnabled
    ? {
        headerTitle: () => <CustomHeaderTitle isMaxWidth title={title} />,
        headerLeft: () => left,
        headerRight: () => right,
      }
    : {
        header: () => (
          <ScreenHeader
            hasShadow={hasShadow}
            headerLeft={left}
            headerRight={right}
            headerTitle={title}
          />
        ),
      };
}

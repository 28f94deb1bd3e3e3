import { getKeyPage } from '@/features/workspace/filters/keyPages';
import type { HeardRecord } from '@/features/workspace/widgetRequests';
import { useAccessibility } from '@/hooks/accessibility/useAccessibility';
import { useRelativeTimestamp } from '@/hooks/useRelativeTimestamp';
import { getHtmlToPlainText } from '@/utils/htmlText';

import { readHeardText } from './heardText';

const KEY_PAGES_SHOWN = 2;

/** The texts that all cards of a heard share, and the props of their panels. */
export function useHeardPanel(heard: Partial<HeardRecord>) {
  const timestamp = useRelativeTimestamp(heard.UpdatedDate);
  const body = readHeardText(heard.Body);
  const spoken = getHtmlToPlainText((body ? heard.Body : heard.Headline) ?? '');
  const { keyPage } = getKeyPage(heard, KEY_PAGES_SHOWN);
  return {
    body,
    spoken,
    timestamp,
    keyPage,
    panel: {
      testId: 'heard-item',
      accessibilityLabel: `${spoken}, ${timestamp}`,
    },
  };
}

const doNothing = () => {};

/** A screen reader stops only at what can be pressed in some way. */
export function useReaderStop() {
  const [isScreenReaderOn] = useAccessibility();
  return isScreenReaderOn ? doNothing : undefined;
}

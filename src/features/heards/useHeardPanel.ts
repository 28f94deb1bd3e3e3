import { useAccessibility } from '@/hooks/accessibility/useAccessibility';
import { useRelativeTimestamp } from '@/hooks/useRelativeTimestamp';

import { readHeardText } from './heardText';

/** What all cards of a heard say of it, and what their panels are given. */
export function useHeardPanel({ Body, UpdatedDate }: { Body?: string; UpdatedDate?: string }) {
  const timestamp = useRelativeTimestamp(UpdatedDate);
  const body = readHeardText(Body);
  return { body, timestamp, panel: { testId: 'heard-item', accessibilityLabel: `${body}, ${timestamp}` } };
}

const doNothing = () => {};

/** A screen reader stops only at what can be pressed in some way. */
export function useReaderStop() {
  const [isScreenReaderOn] = useAccessibility();
  return isScreenReaderOn ? doNothing : undefined;
}

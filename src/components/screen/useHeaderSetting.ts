import { useAccessibility } from '@/hooks/accessibility/useAccessibility';
import { useAppColors } from '@/hooks/useAppColors';

/** What every header is drawn for, whichever screen it belongs to. */
export function useHeaderSetting() {
  const colors = useAppColors();
  const [isScreenReaderEnabled, isImportantForAccessibility] = useAccessibility();
  return { colors, isScreenReaderEnabled, isImportantForAccessibility };
}

export type HeaderSetting = ReturnType<typeof useHeaderSetting>;

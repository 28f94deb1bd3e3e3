import { useAccessibility } from '@/hooks/accessibility/useAccessibility';
import { useAppColors } from '@/hooks/useAppColors';

/** The values that every header needs, whichever screen it belongs to. */
export function useHeaderSetting() {
  const colors = useAppColors();
  const [isScreenReaderEnabled, isImportantForAccessibility] = useAccessibility();
  return { colors, isScreenReaderEnabled, isImportantForAccessibility };
}

export type HeaderSetting = ReturnType<typeof useHeaderSetting>;

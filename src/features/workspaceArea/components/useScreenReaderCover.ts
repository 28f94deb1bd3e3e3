import { useAccessibility } from '@/hooks/accessibility/useAccessibility';

/** Props that hide a view from screen readers while an overlay, or something else, covers it. */
export function useScreenReaderCover(isCovered = false) {
  const [, isImportantForAccessibility] = useAccessibility();
  const isHidden = isCovered || !isImportantForAccessibility;
  return {
    accessibilityElementsHidden: isCovered,
    importantForAccessibility: isHidden ? 'no-hide-descendants' : 'auto',
  } as const;
}

import { useSelector } from 'react-redux';

import { buildParams } from '@/config/buildParams';
import { getImportantForAccessibility } from '@/store/commonData/selectors';

import { useAccessibilityContext } from '../context/useAccessibilityContext';

/**
 * Whether a screen reader is on (always so in builds for automated interface tests), and whether
 * the main screens may be reached by it.
 */
export function useAccessibility(): [boolean, boolean] {
  const { isScreenReaderEnabled } = useAccessibilityContext();
  const importantForAccessibility = useSelector(getImportantForAccessibility);
  return [buildParams.isAutoTestsBuild() || isScreenReaderEnabled, importantForAccessibility];
}

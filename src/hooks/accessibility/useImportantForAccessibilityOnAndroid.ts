import { useEffect } from 'react';
import { useDispatch } from 'react-redux';

import { isIOS } from '@/platform/device/device';
import { setImportantForAccessibility } from '@/store/commonData/slice';

import { useAccessibility } from './useAccessibility';

/** Keeps the screens behind an overlay out of the screen reader's reach while the caller is shown. */
export function useImportantForAccessibilityOnAndroid() {
  const dispatch = useDispatch();
  const [isScreenReaderOn] = useAccessibility();
  const isHiding = isScreenReaderOn && !isIOS;

  useEffect(() => {
    if (!isHiding) return;
    dispatch(setImportantForAccessibility({ importantForAccessibility: false }));
    return () => {
      dispatch(setImportantForAccessibility({ importantForAccessibility: true }));
    };
  }, [isHiding, dispatch]);
}

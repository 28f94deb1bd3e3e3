import type { Dispatch } from '@reduxjs/toolkit';
import { useEffect } from 'react';
import { useDispatch } from 'react-redux';

import { isIOS } from '@/platform/device/device';
import { setImportantForAccessibility } from '@/store/commonData/slice';

import { useAccessibility } from './useAccessibility';

let holders = 0;

/**
 * Hides the screens from the screen reader. They come back when everyone who has hidden them has
 * called the function that this returns.
 */
export function hideScreens(dispatch: Dispatch) {
  holders += 1;
  dispatch(setImportantForAccessibility({ importantForAccessibility: false }));
  return () => {
    holders -= 1;
    if (holders === 0) dispatch(setImportantForAccessibility({ importantForAccessibility: true }));
  };
}

/**
 * Keeps the screens behind an overlay out of the screen reader's reach while the caller is shown.
 */
export function useImportantForAccessibilityOnAndroid() {
  const dispatch = useDispatch();
  const [isScreenReaderOn] = useAccessibility();
  const isHiding = isScreenReaderOn && !isIOS;

  useEffect(() => (isHiding ? hideScreens(dispatch) : undefined), [isHiding, dispatch]);
}

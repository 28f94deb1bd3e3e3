import { type RefObject, useEffect, useEffectEvent, useRef } from 'react';
import type { View } from 'react-native';
import { useDispatch } from 'react-redux';

import { hideScreens } from '@/hooks/accessibility/useImportantForAccessibilityOnAndroid';
import { FocusTopics } from '@/hub/FocusTopics';
import { Observable } from '@/hub/Observable';
import {
  isScreenReaderEnabled,
  subscribeScreenReader,
} from '@/platform/accessibility/screenReader';
import { isIOS } from '@/platform/device/device';
import { setAccessibilityFocusOnElement } from '@/utils/accessibility';

const FOCUS_DELAY = 100;

type SheetFocusOptions = {
  /** Last part of the topic on which the sheet announces that it closes. */
  focusId?: string;
  /** Keeps the screen reader out of the app behind the sheet (Android). */
  hidesApp: boolean;
  closeButton: RefObject<View | null>;
};

declare module '@/hub/topics' {
  interface TopicPayloads {
    [topic: `bottom-sheet-closed-${string}`]: undefined;
  }
}

/** Moves the screen reader's focus into an open sheet, and back when it closes. */
export function useSheetFocus({ focusId, hidesApp, closeButton }: SheetFocusOptions) {
  const dispatch = useDispatch();
  const showApp = useRef<() => void>(undefined);

  const hideApp = useEffectEvent((isReaderOn: boolean) => {
    if (!isReaderOn || !hidesApp || isIOS || showApp.current) return;
    showApp.current = hideScreens(dispatch);
  });
  // The screen that opened the sheet takes the focus back.
  const announceClosing = useEffectEvent(() => Observable.notify(`bottom-sheet-closed-${focusId}`));

  useEffect(() => {
    let isOpen = true;
    const focusCloseButton = () =>
      void setAccessibilityFocusOnElement(closeButton.current, FOCUS_DELAY);

    void isScreenReaderEnabled().then((isOn) => isOpen && hideApp(isOn));
    const unsubscribeReader = subscribeScreenReader(hideApp);
    const topic = FocusTopics.INITIAL_FOCUS_TO_CLOSE_BUTTON_IN_BOTTOM_SHEET;
    Observable.subscribe(topic, focusCloseButton);

    return () => {
      isOpen = false;
      showApp.current?.();
      showApp.current = undefined;
      unsubscribeReader();
      announceClosing();
      Observable.unsubscribe(topic, focusCloseButton);
    };
  }, [closeButton]);
}

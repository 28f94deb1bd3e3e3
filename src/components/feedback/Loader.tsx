import { type ComponentRef, useEffect } from 'react';
import { ActivityIndicator, type ActivityIndicatorProps } from 'react-native';

import { useAccessibilityFocus } from '@/hooks/accessibility/useAccessibilityFocus';
import { useAppColors } from '@/hooks/useAppColors';
import { FocusTopics } from '@/hub/FocusTopics';
import { Observable } from '@/hub/Observable';

const RESULTS_DELAY = 500;

/** The app's activity indicator. It can take the screen reader's focus. */
export function Loader(props: ActivityIndicatorProps) {
  const colors = useAppColors();
  const [ref, focus] = useAccessibilityFocus<ComponentRef<typeof ActivityIndicator>>();

  useEffect(() => {
    Observable.subscribe(FocusTopics.LOADER_FOCUS, focus);
    return () => {
      Observable.unsubscribe(FocusTopics.LOADER_FOCUS, focus);
      // By then the loaded content has been drawn, and can take the focus.
      setTimeout(() => Observable.notify(FocusTopics.MAP_SEARCH_RESULTS), RESULTS_DELAY);
    };
  }, [focus]);

  return (
    <ActivityIndicator
      color={colors.headText}
      {...props}
      ref={ref}
      accessible
      accessibilityLabel="content is loading"
      accessibilityRole="progressbar"
    />
  );
}

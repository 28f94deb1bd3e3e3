import { type ComponentRef, useEffect } from 'react';
import { ActivityIndicator, type ActivityIndicatorProps } from 'react-native';

import { useAccessibilityFocus } from '@/hooks/accessibility/useAccessibilityFocus';
import { useAppColors } from '@/hooks/useAppColors';
import { FocusTopics } from '@/hub/FocusTopics';
import { Observable } from '@/hub/Observable';

const RESULTS_DELAY = 500;

/** The activity indicator of the whole app. The screen reader's focus can be handed to it. */
export function Loader(props: ActivityIndicatorProps) {
  const colors = useAppColors();
  const [ref, focus] = useAccessibilityFocus<ComponentRef<typeof ActivityIndicator>>();

  useEffect(() => {
    Observable.subscribe(FocusTopics.LOADER_FOCUS, focus);
    return () => {
      Observable.unsubscribe(FocusTopics.LOADER_FOCUS, focus);
      // What was awaited is drawn by then and can take the focus over.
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

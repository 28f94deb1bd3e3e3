import { useNavigation, usePreventRemove } from '@react-navigation/native';

import { isStepBack } from '@/hub/isStepBack';
import { askToLeave } from '@/services/askToLeave';

/**
 * For a screen, or a part of one, that holds unsaved work: asks before a step back takes it away.
 * `onLeave` is called before it goes, whatever the reason.
 */
export function useAskedRemoval(isUnsaved: boolean, onLeave?: () => void) {
  const navigation = useNavigation();

  usePreventRemove(isUnsaved, ({ data: { action } }) => {
    const leave = () => {
      onLeave?.();
      navigation.dispatch(action);
    };
    if (isStepBack(action)) askToLeave(leave);
    else leave();
  });
}

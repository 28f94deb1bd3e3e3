import { useStore } from 'react-redux';

import type { UserRoot } from '@/store/user/selectors';

import { getEditingResets } from './editingResets';

/** Returns the function that ends the editing of an alert. */
export function useFinishEditing() {
  const { dispatch, getState } = useStore<UserRoot>();

  return () => {
    for (const action of getEditingResets(getState())) dispatch(action);
  };
}

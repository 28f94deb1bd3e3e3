import { useRoute } from '@react-navigation/native';
import { useEffect } from 'react';

import { setUnsaved } from '@/hub/unsavedScreens';

import { useAskedRemoval } from './useAskedRemoval';

/**
 * For a form that is a screen of its own. With unsaved changes it stays open while the user looks at
 * another tab, and a step back asks first.
 */
export function useUnsavedForm(isUnsaved: boolean) {
  const { key } = useRoute();
  useAskedRemoval(isUnsaved);

  useEffect(() => {
    if (!isUnsaved) return;
    const form = {};
    setUnsaved(form, key);
    return () => setUnsaved(form);
  }, [isUnsaved, key]);
}

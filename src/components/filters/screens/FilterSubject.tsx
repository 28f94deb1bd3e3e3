import { useEffect } from 'react';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useDispatch, useSelector } from 'react-redux';

import { runOnNextFrame } from '@/platform/device/appLife';

import { CheckboxFilterList } from '../CheckboxFilterList';
import { type FilterScreenParams, useFilterParams } from '../filterScreenParams';
import type { WithSources } from '../FilterSources';
import { EDGES } from '../TreeFilter';

/** The topics of the news. */
export function FilterSubject() {
  const { sources, ...params } = useFilterParams<
    FilterScreenParams<readonly string[]> & WithSources
  >();
  const { fetchSubjects, getSubjects } = sources;
  const dispatch = useDispatch();
  const subjects = useSelector(getSubjects);

  useEffect(
    () =>
      runOnNextFrame(() => {
        dispatch(fetchSubjects());
      }),
    [dispatch, fetchSubjects],
  );

  return (
    <SafeAreaView edges={EDGES} style={{ flex: 1 }}>
      <CheckboxFilterList {...params} items={subjects} />
    </SafeAreaView>
  );
}

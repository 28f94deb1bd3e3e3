import { SafeAreaView } from 'react-native-safe-area-context';

import { FetchView } from '../../feedback/FetchView';
import { CheckboxFilterList } from '../CheckboxFilterList';
import { type FilterScreenParams, useFilterParams } from '../filterScreenParams';
import type { WithSources } from '../FilterSources';
import { EDGES } from '../TreeFilter';

/** The kinds of news. */
export function FilterContentType() {
  const { sources, ...params } = useFilterParams<
    FilterScreenParams<readonly string[]> & WithSources
  >();

  return (
    <SafeAreaView edges={EDGES} style={{ flex: 1 }}>
      <FetchView
        onLoad={sources.loadContentTypes}
        renderContent={(types) => <CheckboxFilterList {...params} items={types} />}
        style={{ flex: 1 }}
      />
    </SafeAreaView>
  );
}

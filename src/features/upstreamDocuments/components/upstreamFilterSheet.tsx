import { useState } from 'react';
import { StyleSheet } from 'react-native';

import type { CommonFilterParams } from '@/components/filters/CommonFilterSheet';
import { InputKeyword } from '@/components/inputs/InputKeyword';
import { LineItem } from '@/components/rows/LineItem';
import { COMMON_FILTERS } from '@/hub/names';
import { metrics } from '@/theme/metrics';

import { upstreamDocumentsFacets } from '../sanitize';
import { getWellIdentifier } from '../slice';

const TITLE = 'UWI/API';

type WellFilterProps = { value: unknown; setValue: (value: unknown) => void };

function WellFilter({ value, setValue }: WellFilterProps) {
  const [error, setError] = useState('');
  const handOver = (wellIdentifier: string) => setValue({ wellIdentifier });

  return (
    <LineItem
      contentContainerStyle={styles.content}
      isInputKeyword
      isParentAccessibile={false}
      testId={`filter-item-${TITLE}`}
      title={TITLE}
      titleStyle={styles.title}
    >
      <InputKeyword
        error={error}
        initialValue={getWellIdentifier(value)}
        onEdit={handOver}
        onSubmit={handOver}
        placeHolder={TITLE}
        setError={setError}
        style={styles.field}
      />
    </LineItem>
  );
}

/** The rows of the filter sheet of upstream documents: the well, the facets and the period. */
export const upstreamFilterSheet = {
  withFilters: [COMMON_FILTERS.Facets, COMMON_FILTERS.Period, COMMON_FILTERS.Custom],
  orderBy: [COMMON_FILTERS.Custom, ...Object.values(upstreamDocumentsFacets)],
  customFilter: {
    renderItem: (value, setValue) => <WellFilter setValue={setValue} value={value} />,
    defaultValue: { wellIdentifier: '' },
  },
} satisfies Partial<CommonFilterParams>;

const styles = StyleSheet.create({
  content: {
    alignItems: 'flex-start',
    gap: 2 * metrics.gridStep,
    paddingRight: 2 * metrics.gridStep,
  },
  // Stays beside the field when an error line comes under it.
  title: { marginTop: 22, lineHeight: 20 },
  field: { flex: 2.5 },
});

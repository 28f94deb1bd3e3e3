import { useState } from 'react';
import { StyleSheet } from 'react-native';

import { metrics } from '@/theme/metrics';

import { InputKeyword } from '../../inputs/InputKeyword';
import { LineItem } from '../../rows/LineItem';
import { useFilterContext } from '../FilterContext';

type KeywordFilterItemProps = {
  title: string;
  placeHolder: string;
  value: string | undefined;
  /** Not called with a text that the field refuses. */
  onChange: (value: string) => void;
  testId: string;
};

/** A row of a filter sheet with a text field. */
export function KeywordFilterItem({
  title,
  placeHolder,
  value,
  onChange,
  testId,
}: KeywordFilterItemProps) {
  const { isAutoApply } = useFilterContext();
  const [error, setError] = useState('');

  return (
    <LineItem
      contentContainerStyle={styles.content}
      isInputKeyword
      isParentAccessibile={false}
      style={styles.row}
      testId={testId}
      title={title}
      titleStyle={styles.title}
    >
      <InputKeyword
        error={error}
        initialValue={value}
        // The button below must react while the user is still typing.
        onEdit={isAutoApply ? undefined : onChange}
        onSubmit={onChange}
        placeHolder={placeHolder}
        setError={setError}
        style={styles.field}
      />
    </LineItem>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 64 },
  content: {
    alignItems: 'flex-start',
    gap: 2 * metrics.gridStep,
    paddingRight: 2 * metrics.gridStep,
  },
  // Keeps its place beside the field when an error line appears.
  title: { marginTop: 22, marginBottom: metrics.gridStep, lineHeight: 20 },
  field: { flex: 1.8 },
});

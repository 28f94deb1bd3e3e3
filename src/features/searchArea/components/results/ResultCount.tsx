import { StyleSheet } from 'react-native';

import { Text } from '@/components/text/Text';
import { AppConstants } from '@/constants/appConstants';
import { t } from '@/i18n/t';

type ResultCountProps = { count: number; testId?: string };

export function ResultCount({ count, testId }: ResultCountProps) {
  const isCapped = count > AppConstants.CAP_SEARCH_RESULTS_500;
  const resultCount = isCapped ? AppConstants.CAP_SEARCH_RESULTS : count;

  return (
    <Text
      brandColor="fadeText"
      style={styles.count}
      testId={testId ?? `${resultCount}-search-results`}
    >
      {t('search.resultCount', { count, resultCount })}
    </Text>
  );
}

const styles = StyleSheet.create({ count: { fontSize: 16, textAlign: 'center' } });

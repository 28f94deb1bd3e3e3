import { Error } from '@/components/feedback/Error';
import { Loader } from '@/components/feedback/Loader';
import { Text } from '@/components/text/Text';
import { t } from '@/i18n/t';

import { sheetStyles } from './sheetStyles';

type MissingReportProps = { isFetching: boolean; error: unknown; onRetry: () => void };

/** Explains why there is no report for the alert, or not yet. */
export function MissingReport({ isFetching, error, onRetry }: MissingReportProps) {
  if (isFetching) return <Loader style={sheetStyles.label} />;
  if (error) return <Error showNetworkError error={error} onRetry={onRetry} />;
  return <Text style={sheetStyles.field}>{t('common.error.noContentAvailable')}</Text>;
}

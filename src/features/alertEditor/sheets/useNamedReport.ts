import { useQuery } from '@tanstack/react-query';
import { useSelector } from 'react-redux';

import { getReportUniqueId } from '@/features/alerts/alertRecord';
import { getAlertByUniqueId } from '@/features/alerts/selectors';
import type { AlertsRoot } from '@/features/alerts/slice';
import type { AlertReport } from '@/features/alerts/types';
import { newsApi } from '@/records/articles/service';

async function findNewestIssue(name: string): Promise<AlertReport | null> {
  const { Items } = await newsApi.getAllNews({
    query: '',
    page: 1,
    pageSize: 1,
    subjectType: '',
    filters: { contentType: ['Reports'], publication: [name] },
  });
  return Items.find((issue) => issue.PackageShortCode && issue.Language) ?? null;
}

/** The web platform links to a report by its name alone, while an alert needs its codes. */
export function useNamedReport(name: string | undefined) {
  const { data, error, isFetching, refetch } = useQuery({
    queryKey: ['namedReport', name],
    queryFn: () => (name ? findNewestIssue(name) : null),
    enabled: name !== undefined,
  });
  const report = data ?? undefined;
  const alertId = useSelector(
    (state: AlertsRoot) => report && getAlertByUniqueId(getReportUniqueId(report))(state)?.Id,
  );
  const lookup = { isFetching, error, onRetry: () => void refetch() };
  return { report, alertId, isMissing: name !== undefined && !report, lookup };
}

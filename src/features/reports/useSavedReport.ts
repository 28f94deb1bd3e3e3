import { useDispatch, useSelector } from 'react-redux';

import { getFavoriteReportByUniqueId } from '@/features/bookmarks/reports/favorites/selectors';
import {
  deleteFavoriteReport,
  fetchFavoriteReports,
} from '@/features/bookmarks/reports/favorites/slice';
import { getBookmarkedReportByUniqueId } from '@/features/bookmarks/reports/selectors';
import {
  getReportCategoryFromScreen,
  removeBookmarkReport,
} from '@/features/bookmarks/reports/slice';
import type { ReportRecord } from '@/records/reports/types';

/** Whether a report is saved, and the handler that saves it with a copy, or removes both. */
export function useSavedReport(report: ReportRecord, from: string, params?: { id?: string }) {
  const dispatch = useDispatch();
  const uniqueId = { packageShortCode: report.PackageShortCode, language: report.Language };
  const isSaved = useSelector(getBookmarkedReportByUniqueId(uniqueId)) !== undefined;
  const { isLoading = false } = useSelector(getFavoriteReportByUniqueId(uniqueId));

  const toggleSaved = () => {
    if (isSaved) {
      dispatch(deleteFavoriteReport(report, from, params));
      dispatch(removeBookmarkReport(report, getReportCategoryFromScreen(from)));
    } else if (!isLoading) {
      dispatch(fetchFavoriteReports(report, from, params));
    }
  };

  return { isSaved, isLoading, toggleSaved };
}

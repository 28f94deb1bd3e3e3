import { useDispatch, useSelector } from 'react-redux';

import { AppConstants } from '@/constants/appConstants';
import { getBookmarkProfiles, getBookmarkReports } from '@/features/bookmarks/reports/selectors';
import {
  getReportKey,
  removeBookmarkReport,
  savedReports,
  setOrderSavedReports,
} from '@/features/bookmarks/reports/slice';
import { BOOKMARKS_TABS } from '@/hub/names';

import { BookmarkReportItem } from './BookmarkReportItem';
import { chooseFolder } from './chooseFolder';
import { CommonBookmarkList } from './CommonBookmarkList';

const { actions, selectors } = savedReports;

/** The tab of the saved reports and profiles. */
export function BookmarkReports() {
  const dispatch = useDispatch();
  const byFolder = {
    [AppConstants.REPORT_BOOKMARK_FOLDER_NAME]: useSelector(getBookmarkReports),
    [AppConstants.PROFILE_BOOKMARK_FOLDER_NAME]: useSelector(getBookmarkProfiles),
  };
  const { items, ...choice } = chooseFolder(byFolder, useSelector(selectors.getOpenFolder));
  const reportCategory = choice.folder;

  return (
    <CommonBookmarkList
      choice={{ ...choice, onChoose: (name) => dispatch(actions.openFolder(name)) }}
      getKey={getReportKey}
      items={items}
      onChangeOrder={(orderedList) =>
        dispatch(setOrderSavedReports({ orderedList, reportCategory }))
      }
      onDelete={({ packageShortCode: PackageShortCode, language: Language }) =>
        dispatch(removeBookmarkReport({ PackageShortCode, Language }, reportCategory))
      }
      renderRow={(report, row) => (
        // A row keeps the issue that it has looked up, so it must not be reused for another report.
        <BookmarkReportItem
          key={getReportKey(report)}
          {...row}
          folder={reportCategory}
          report={report}
        />
      )}
      tab={BOOKMARKS_TABS.REPORTS}
    />
  );
}

import { configService } from '@/config/configService';
import { AppConstants } from '@/constants/appConstants';
import { ContentType } from '@/constants/contentEnums';
import type { SavedDocument } from '@/features/bookmarks/documents/slice';
import { newsApi } from '@/records/articles/service';
import { newsPageShape } from '@/records/articles/shapes';
import { sanitizeReportsData } from '@/records/reports/sanitize';
import { sanitizeUpstreamDocumentsData } from '@/records/upstreamDocuments/sanitize';
import { apiClient } from '@/services/http/apiClient';
import { readAnswer } from '@/utils/shape';

/** The latest issue of a saved report or profile. */
export async function getBookmarkReportDetails(name: string, folder: string) {
  const { data } = await apiClient.post(
    `${configService.getEnv().Tavrin}/news/v1/search`,
    {
      groupBy: 'name',
      page: 1,
      pageSize: 1,
      publication: [name],
      contentType:
        folder === AppConstants.PROFILE_BOOKMARK_FOLDER_NAME
          ? [ContentType.CompanyProfileReports, ContentType.MarketProfileReports]
          : ['Reports'],
      query: '\\"\\"',
    },
    { isRepeatable: true },
  );
  return sanitizeReportsData(readAnswer(newsPageShape(1), data)).Items.at(0);
}

/** Documents can only be searched by their well, which may have many. */
export async function findSavedDocument({ id, wellIdentifier }: SavedDocument) {
  for (let page = 1; ; page += 1) {
    const filters = { wellIdentifier: [wellIdentifier] };
    const { Value } = (await newsApi.getUpstreamDocuments({ page, filters })).Result;
    const found = sanitizeUpstreamDocumentsData(Value).Items.find(({ Id }) => Id === id);
    if (found || Value.Items.length === 0 || page >= Value.TotalPages) return found;
  }
}

import { configService } from '@/config/configService';
import { newsPageShape } from '@/records/articles/shapes';
import type { NewsSearchItem } from '@/records/articles/types';
import { apiClient } from '@/services/http/apiClient';
import { readAnswer } from '@/utils/shape';

/** Loads the item with this id. */
export async function findContent(
  id: string | null,
  filters: Record<string, unknown>,
): Promise<NewsSearchItem[]> {
  if (!id) return [];

  const { data } = await apiClient.post(
    `${configService.getEnv().Tavrin}/news/v1/search`,
    {
      page: 1,
      pageSize: 1,
      query: `id: "${id}"`,
      subjectType: '',
      ...filters,
    },
    { isRepeatable: true },
  );
  return readAnswer(newsPageShape(), data).Items;
}

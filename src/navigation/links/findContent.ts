import { configService } from '@/config/configService';
import { apiClient } from '@/services/http/apiClient';

/** A page of the service's content search. */
type ContentPage<Item> = { Items?: Item[] };

/** Asks for the one item with this id. */
export async function findContent<Item extends object>(
  id: string | null,
  filters: Record<string, unknown>,
): Promise<ContentPage<Item>> {
  if (!id) return {};

  const { data } = await apiClient.post<ContentPage<Item>>(
    `${configService.getEnv().Tavrin}/news/v1/search`,
    { page: 1, pageSize: 1, query: `id: "${id}"`, subjectType: '', ...filters },
  );
  return data;
}

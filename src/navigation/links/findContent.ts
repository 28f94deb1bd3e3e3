import { configService } from '@/config/configService';
import { apiClient } from '@/services/http/apiClient';

/** A page of the service's content search. */
export type ContentPage = { Items?: Record<string, unknown>[] };

/** Asks for the one item with this id. */
export async function findContent(
  id: string | null,
  filters: Record<string, unknown>,
): Promise<ContentPage> {
  if (!id) return {};

  const { data } = await apiClient.post<ContentPage>(
    `${configService.getEnv().Tavrin}/news/v1/search`,
    { page: 1, pageSize: 1, query: `id: "${id}"`, subjectType: '', ...filters },
  );
  return data;
}

import { configService } from '@/config/configService';
import { apiClient } from '@/services/http/apiClient';
import { readAnswer, record, required, text } from '@/utils/shape';
import { toSegment } from '@/utils/toSegment';

/** A picture as the service sends it: Base64 with its MIME type. */
export type ImageResponse = { Content: string; ContentType: string };

const imageShape = record<ImageResponse>({ Content: required(text), ContentType: required(text) });

export async function getImage(imageId: string, signal?: AbortSignal): Promise<ImageResponse> {
  const { Tavrin } = configService.getEnv();
  const { data } = await apiClient.get(`${Tavrin}/news/v1/search/image/${toSegment(imageId)}`, {
    headers: { appkey: 'realtime', authtype: '1.0' },
    signal,
  });
  return readAnswer(imageShape, data);
}

import { useEffect, useState } from 'react';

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

type Thumbnail = { uri?: string; hasFailed?: boolean };

/** Data URIs by picture; shared by all cards, so that a card comes back with its picture. */
const thumbnails = new Map<string, string>();
const running = new Map<string, Promise<string>>();

function loadThumbnail(imageId: string): Promise<string> {
  const known = running.get(imageId);
  if (known) return known;
  const load = getImage(imageId)
    .then(({ Content, ContentType }) => {
      const uri = `data:${ContentType};base64,${Content}`;
      thumbnails.set(imageId, uri);
      return uri;
    })
    .finally(() => running.delete(imageId));
  running.set(imageId, load);
  return load;
}

export const clearMimeDataMap = () => thumbnails.clear();

/** The picture of a media link; neither field while it loads. */
export function useMimeViewHandler(imageId: string | undefined): Thumbnail {
  const [thumbnail, setThumbnail] = useState<Thumbnail>({});
  const uri = imageId === undefined ? undefined : (thumbnails.get(imageId) ?? thumbnail.uri);

  useEffect(() => {
    if (imageId === undefined || thumbnails.has(imageId)) return;
    let isMounted = true;
    loadThumbnail(imageId).then(
      (loaded) => isMounted && setThumbnail({ uri: loaded }),
      () => isMounted && setThumbnail({ hasFailed: true }),
    );
    return () => {
      isMounted = false;
    };
  }, [imageId]);

  return { uri, hasFailed: thumbnail.hasFailed };
}

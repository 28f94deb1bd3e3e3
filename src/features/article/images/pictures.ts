import { useEffect, useState } from 'react';

import { createPictureAddress, dropPictureAddress } from '@/platform/files/pictureAddress';
import { isRefusal } from '@/services/http/callEnd';
import { whenReadable } from '@/utils/scrollSpeed';

import { getImage } from './getImage';
import { readImageFile } from './imageFiles';

type Thumbnail = {
  uri?: string;
  hasFailed?: boolean;
  /** Asks for the picture again, if it has failed and the service has not refused it. */
  retry?: () => void;
};

/**
 * The addresses of loaded pictures, shared by all cards, so that a card that comes back has its
 * picture at once.
 */
const thumbnails = new Map<string, string>();
const running = new Map<string, Promise<string>>();

async function loadThumbnail(imageId: string): Promise<string> {
  const known = thumbnails.get(imageId) ?? running.get(imageId);
  if (known) return known;
  const load = getImage(imageId)
    .then(({ Content, ContentType }) => `data:${ContentType};base64,${Content}`)
    .catch(async (error: unknown) => {
      const kept = await readImageFile(imageId);
      if (kept === undefined) throw error;
      return kept;
    })
    .then(async (dataUri) => {
      const uri = await createPictureAddress(dataUri);
      thumbnails.set(imageId, uri);
      return uri;
    })
    .finally(() => running.delete(imageId));
  running.set(imageId, load);
  return load;
}

export function clearMimeDataMap() {
  thumbnails.forEach(dropPictureAddress);
  thumbnails.clear();
}

/** The picture of a media link, for as long as the caller lives; no field while it loads. */
export function useMimeViewHandler(imageId: string): Thumbnail {
  // The card keeps its picture when the shared ones are cleared.
  const [thumbnail, setThumbnail] = useState<Thumbnail>(() => ({ uri: thumbnails.get(imageId) }));
  const isLoaded = Boolean(thumbnail.uri);
  const [attempt, setAttempt] = useState(0);

  useEffect(() => {
    if (isLoaded) return;
    let isMounted = true;
    const load = async () => {
      // Pictures of cards that pass too fast to be seen would delay those that stay.
      await whenReadable();
      if (!isMounted) return;
      const outcome = await loadThumbnail(imageId).then(
        (uri): Thumbnail => ({ uri }),
        (error: unknown): Thumbnail => ({
          hasFailed: true,
          retry: isRefusal(error) ? undefined : () => setAttempt(attempt + 1),
        }),
      );
      if (isMounted) setThumbnail(outcome);
    };
    void load();
    return () => {
      isMounted = false;
    };
  }, [imageId, isLoaded, attempt]);

  return thumbnail;
}

import { useEffect, useEffectEvent, useState } from 'react';
import { useDispatch } from 'react-redux';

import { toSavedImages } from '@/features/article/images/effects';
import { getImageIds } from '@/features/article/images/getImageIds';
import { loadImageFile } from '@/features/article/images/imageFiles';
import { saveImagesSuccess } from '@/features/article/images/imageSlices';

import type { Pictures } from './NewsDetailsWebView';

const noPictures: Pictures = {};

type PicturesOptions = { articleId: string; html: string; isActive: boolean };

/** The pictures of the current text, each as soon as it has been loaded. */
export function usePictures({ articleId, html, isActive }: PicturesOptions): Pictures {
  const dispatch = useDispatch();
  const [loaded, setLoaded] = useState({ html, pictures: noPictures });

  const keep = useEffectEvent((imageIds: readonly string[]) => {
    if (imageIds.length > 0) {
      dispatch(saveImagesSuccess(articleId, toSavedImages(imageIds)));
    }
  });

  useEffect(() => {
    if (!isActive || !html) return undefined;
    const controller = new AbortController();
    const { signal } = controller;

    const load = async (imageId: string) => {
      let source: string | null = null;
      try {
        source = await loadImageFile(imageId, signal);
      } catch (error) {
        if (!signal.aborted) console.warn('A picture of an article could not be loaded', error);
      }
      if (signal.aborted) return null;
      setLoaded((before) => {
        const pictures = before.html === html ? before.pictures : noPictures;
        return { html, pictures: { ...pictures, [imageId]: source } };
      });
      return source && imageId;
    };

    void Promise.all(getImageIds(html).map(load)).then((imageIds) => {
      if (!signal.aborted) keep(imageIds.filter((imageId) => imageId !== null));
    });
    return () => controller.abort();
  }, [html, isActive]);

  return loaded.html === html ? loaded.pictures : noPictures;
}

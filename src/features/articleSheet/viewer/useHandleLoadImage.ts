import { useState } from 'react';
import { useStore } from 'react-redux';

import { loadImageFile } from '@/features/article/images/imageFiles';
import { setNewsInfographicsDetails } from '@/features/article/images/imageSlices';
import { loadInfographic } from '@/features/article/images/loadInfographic';
import type { InfographicsRoot } from '@/features/article/images/selectors';
import { useOfflineModeInfo } from '@/hooks/useOfflineModeInfo';
import { runOnNextFrame } from '@/platform/device/appLife';
import type { NewsSearchItem } from '@/records/articles/types';
import { decodeBase64, isSVGImage } from '@/services/files/dataUrls';

type LoadedImage = {
  /** Markup of an SVG picture as it is shown, and as it is saved. */
  svg: string | null;
  downloadSvg: string | null;
  /** Any other picture, as a data URI. */
  uri: string | null;
};

type ImageState = LoadedImage & { loading: boolean; error: unknown };

const nothing: ImageState = {
  svg: null,
  downloadSvg: null,
  uri: null,
  loading: false,
  error: null,
};

function toLoadedImage(uri: string): LoadedImage {
  const markup = isSVGImage(uri) ? decodeBase64(uri) : null;
  return markup
    ? { svg: markup.previewData, downloadSvg: markup.downloadData, uri: null }
    : { svg: null, downloadSvg: null, uri };
}

/**
 * Loads one picture for the viewer. Pictures that were viewed online can be viewed offline later.
 */
export function useHandleLoadImage() {
  const { dispatch, getState } = useStore<InfographicsRoot>();
  const { isOfflineMode } = useOfflineModeInfo();
  const [state, setState] = useState<ImageState & { imageId?: string }>(nothing);

  const load = async (imageId: string, item: NewsSearchItem | undefined) => {
    let loaded: Partial<ImageState>;
    try {
      const uri = await (item ? loadInfographic(item, getState()) : loadImageFile(imageId));
      loaded = toLoadedImage(uri);
      if (!isOfflineMode) {
        const viewed = { articleId: imageId, newsInfographicsResponse: item };
        dispatch(setNewsInfographicsDetails(imageId, viewed));
      }
    } catch (error) {
      loaded = { error };
    }
    // Another picture may have been opened meanwhile.
    setState((current) => (current.imageId === imageId ? { ...nothing, ...loaded } : current));
  };

  return {
    ...state,
    handleResetState: () => setState(nothing),
    handleLoadImage(imageId: string, item?: NewsSearchItem) {
      if (!imageId) return;
      setState({ ...nothing, loading: true, imageId });
      // Lets the loader be drawn before the picture is decoded.
      runOnNextFrame(() => void load(imageId, item));
    },
  };
}

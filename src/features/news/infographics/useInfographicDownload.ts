import { useState } from 'react';
import { useStore } from 'react-redux';

import { loadInfographic } from '@/features/article/images/loadInfographic';
import type { InfographicsRoot } from '@/features/article/images/selectors';
import { getPlainText } from '@/records/articles/newsItemSummary';
import type { NewsSearchItem } from '@/records/articles/types';
import { decodeBase64, isSVGImage } from '@/services/files/dataUrls';
import { eventHandler } from '@/services/files/eventHandler';
import { exportAsImage } from '@/services/share/shareFiles';
import { trackInfographicsAnalyticsUsage } from '@/services/usage/articleEvents';
import { BottomOffset } from '@/theme/metrics';

/** A picture that the full-screen viewer has already loaded. */
export type LoadedPicture = {
  /** The text of an SVG picture as it is shown, and as it is saved. */
  svg?: string | null;
  downloadSvg?: string | null;
  /** Any other picture, as a data URI. */
  uri?: string | null;
};

/** Without the characters that separate folders, or that Android's storage refuses. */
export const getPictureName = (headline: string, stamp: string) =>
  `${headline}_${stamp}`.replace(/["*/:<>?\\|\p{Cc}]/gu, '_');

function savePicture(name: string, url: string) {
  const svg = isSVGImage(url) ? decodeBase64(url)?.downloadData : undefined;
  if (svg !== undefined) return exportAsImage(name, svg, 'svg', 'utf8');
  const type = url.startsWith('data:image/jpeg') ? 'jpeg' : 'png';
  return exportAsImage(name, url, type, 'base64');
}

/** Saves the picture of an infographic, or shares it where files cannot be saved. */
export function useInfographicDownload(item: NewsSearchItem, picture: LoadedPicture = {}) {
  const { getState } = useStore<InfographicsRoot>();
  const [isLoading, setIsLoading] = useState(false);

  const download = async (stamp = String(Date.now())) => {
    void trackInfographicsAnalyticsUsage('download', {
      infographics_id: item.Id,
      title: item.Headline,
      published_date: item.UpdatedDate,
    });
    setIsLoading(true);
    try {
      const name = getPictureName(getPlainText(item.Headline), stamp);
      const svg = picture.downloadSvg ?? picture.svg;
      if (svg) await exportAsImage(name, svg, 'svg', 'utf8');
      else await savePicture(name, picture.uri ?? (await loadInfographic(item, getState())));
    } catch {
      eventHandler('common.error.imageDownloadedError', BottomOffset.large);
    } finally {
      setIsLoading(false);
    }
  };

  return { isLoading, download };
}

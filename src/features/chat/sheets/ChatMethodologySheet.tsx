import { WebPage } from '@/components/screen/WebPage';
import { BottomSheet } from '@/components/sheets/BottomSheet';
import type { Overlays } from '@/hub/names';
import type { OverlayProps } from '@/hub/overlays';
import { t } from '@/i18n/t';

type ChatMethodologyParams = { url: string };

declare module '@/hub/overlays' {
  interface OverlayParams {
    [Overlays.ChatMethodologySheet]: ChatMethodologyParams;
  }
}

/** The document that explains how the prices in an answer are assessed. */
export function ChatMethodologySheet({ url, ...sheet }: ChatMethodologyParams & OverlayProps) {
  const title = t('chat.methodology.title');

  return (
    <BottomSheet {...sheet} closeBtnRight title={title}>
      <WebPage testID="methodology-page" title={title} uri={url} />
    </BottomSheet>
  );
}

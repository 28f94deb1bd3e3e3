import { Asset } from 'expo-asset';
import { useImperativeHandle, useRef } from 'react';

import type { LocalPageProps, PageFunctions } from './LocalPage';
import { PageFrame, type PageFrameHandle } from './PageFrame';
import { openPageLink } from './pageLinks';
import { readMessage } from './pageMessages';
import { usePageCover } from './usePageCover';
import { usePageText } from './usePageText';

const pageTexts = new Map<number, string>();

async function readPage(page: number): Promise<string> {
  const known = pageTexts.get(page);
  if (known !== undefined) return known;
  const response = await fetch(Asset.fromModule(page).uri);
  if (!response.ok) throw new Error('The page is missing from the app.');
  const text = await response.text();
  pageTexts.set(page, text);
  return text;
}

/**
 * Shows a page that the app brings along. The page runs apart from the app: it cannot read what the
 * app stores, hears only `call`, and is heard only through `onMessage`. Its links open outside.
 */
export function LocalPage<Functions = PageFunctions, Message = unknown>({
  ref,
  source,
  needs = {},
  onMessage,
  onCover,
  ...frame
}: LocalPageProps<Functions, Message>) {
  const page = useRef<PageFrameHandle>(null);
  const setIsCovered = usePageCover(() => page.current?.call('closeCover', []), onCover);
  const loaded = usePageText(source, readPage, frame.onError);
  // A page that was shown before comes up at once.
  const text = typeof source === 'number' ? (pageTexts.get(source) ?? loaded) : loaded;

  useImperativeHandle(ref, () => ({
    call: (name, ...values) => page.current?.call(name, values),
  }));

  if (text === undefined) return null;
  return (
    <PageFrame
      {...frame}
      ref={page}
      html={text}
      needs={needs}
      onText={(message) => {
        const value = readMessage(message);
        if (value !== undefined) onMessage?.(value as Message);
      }}
      onLink={openPageLink}
      onCover={setIsCovered}
    />
  );
}

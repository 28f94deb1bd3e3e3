import { useEffect, useRef, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';

import articlePage from '@/../assets/pages/article.html';
import { Loader } from '@/components/feedback/Loader';
import { NewsItemContent } from '@/features/news/components/NewsItemContent';
import { useAccessibility } from '@/hooks/accessibility/useAccessibility';
import { useAfterPaint } from '@/hooks/useAfterPaint';
import { useAppColors } from '@/hooks/useAppColors';
import { NavigationService } from '@/hub/NavigationService';
import { LocalPage, type LocalPageHandle } from '@/platform/pages/LocalPage';
import { metrics } from '@/theme/metrics';
import { getHtmlToPlainText, replaceImageTagSigns } from '@/utils/htmlText';

import { getOpening } from './getOpening';
import { readPageMessage } from './readPageMessage';

/** Data URIs by picture id; null for a picture that could not be loaded. */
export type Pictures = Readonly<Record<string, string | null>>;

type Look = { colors: Record<string, string>; firstColumnWidth: number };

type ArticlePage = {
  setLook: (look: Look) => void;
  setText: (html: string) => void;
  setPictures: (pictures: Pictures) => void;
};

type NewsDetailsWebViewProps = {
  /** What a screen reader calls the page. */
  title: string;
  html: string;
  /** Its first paragraph, as far as that is known before. */
  lead: string;
  /** Whether the text is still being loaded. The page is prepared meanwhile. */
  isAwaited: boolean;
  pictures: Pictures;
  landscapeMode: boolean;
  /** Called when the text can be read, or could not be loaded. */
  contentRendered: () => void;
  /** Called at each touch with whether it is on a table, which moves sideways itself. */
  onTouchTable: (isInsideTable: boolean) => void;
};

/** The time in milliseconds between measuring the text and seeing it on the screen. */
const DRAW_TIME = 100;
const needs = { images: ['https:'] };
const SIDE_MARGINS = 64;
/** The widest column of text; see also the page's own pictures. */
const MAX_TEXT_WIDTH = 600;

function useLook(landscapeMode: boolean): Look {
  const { panel, bodyText, headText, label, border2, imgBackground, hyperLinkColor } =
    useAppColors();
  const { width } = useWindowDimensions();
  const usableWidth = Math.min(width - SIDE_MARGINS, MAX_TEXT_WIDTH);
  const isWide = landscapeMode || usableWidth === MAX_TEXT_WIDTH;
  return {
    colors: { panel, bodyText, headText, label, border2, imgBackground, hyperLinkColor },
    firstColumnWidth: usableWidth / (isWide ? 4 : 2),
  };
}

/** The text of an article, on a page of its own that cannot reach the app. */
export function NewsDetailsWebView({
  title,
  html,
  lead,
  isAwaited,
  pictures,
  landscapeMode,
  contentRendered,
  onTouchTable,
}: NewsDetailsWebViewProps) {
  const window = useWindowDimensions();
  const [isScreenReaderOn] = useAccessibility();
  const look = useLook(landscapeMode);
  const page = useRef<LocalPageHandle<ArticlePage>>(null);
  const hasPage = useAfterPaint(true);
  const [start] = useState({ look, html });
  /** A page that was lost is loaded again with its initial content. */
  const [loadCount, setLoadCount] = useState(0);
  const [height, setHeight] = useState<number>();
  const [isDrawn, setIsDrawn] = useState(false);

  useEffect(() => {
    if (loadCount > 0) page.current?.call('setLook', look);
  }, [loadCount, look]);

  // The page shows its initial content by itself.
  const shownHtml = useRef(start.html);
  useEffect(() => {
    if (loadCount === 0 || !html || html === shownHtml.current) return;
    shownHtml.current = html;
    page.current?.call('setText', html);
  }, [loadCount, html]);

  useEffect(() => {
    if (loadCount > 0 && html) page.current?.call('setPictures', pictures);
  }, [loadCount, html, pictures]);

  const handleLoadEnd = () => {
    shownHtml.current = start.html;
    setLoadCount((count) => count + 1);
  };

  const handleMessage = (value: unknown) => {
    const message = readPageMessage(value);
    switch (message?.eventName) {
      case 'refreshHeight':
        setHeight(message.payload.height);
        if (message.payload.type === 'load') {
          contentRendered();
          setTimeout(() => setIsDrawn(true), DRAW_TIME);
        }
        break;
      case 'image':
        NavigationService.getModalImageManager()?.show({ imageId: message.payload.id });
        break;
      case 'touchstart':
        onTouchTable(message.payload.isInsideTable);
        break;
      default:
    }
  };

  const hasText = html !== '' || isAwaited;
  // The text can be read before it has been measured.
  const heightBefore = hasText ? window.height : 0;
  return (
    <View
      accessible={isScreenReaderOn}
      accessibilityLabel={
        isScreenReaderOn ? getHtmlToPlainText(replaceImageTagSigns(html, ' image ')) : undefined
      }
      style={[styles.body, { height: height ?? heightBefore }]}
      testID="article-body"
    >
      {hasPage && (
        <LocalPage<ArticlePage, unknown>
          ref={page}
          injectedScript={`window.articleStart = ${JSON.stringify(start)};`}
          needs={needs}
          onError={contentRendered}
          onLoadEnd={handleLoadEnd}
          onMessage={handleMessage}
          source={articlePage}
          title={title}
        />
      )}
      {/* The page takes a moment to start. Until then the beginning of the text is shown here. */}
      {!isDrawn && hasText && (
        <View style={[styles.opening, { backgroundColor: look.colors.panel }]}>
          <NewsItemContent textProps={{ style: paragraphStyle }}>
            {html ? getOpening(html) : lead}
          </NewsItemContent>
          {isAwaited && <Loader style={styles.loader} />}
        </View>
      )}
      {/* With a screen reader, the label above is read in place of the page, so the page must not
          be reachable. */}
      {isScreenReaderOn && <View style={StyleSheet.absoluteFill} testID="webviewOverlay" />}
    </View>
  );
}

/** The same as for paragraphs inside the page. */
export const paragraphStyle = { marginBottom: 6, fontSize: 16, lineHeight: 26 };

const styles = StyleSheet.create({
  opening: { position: 'absolute', top: 0, right: 0, left: 0 },
  body: { marginTop: 2.5 * metrics.gridStep },
  loader: { marginVertical: 4 * metrics.gridStep },
});

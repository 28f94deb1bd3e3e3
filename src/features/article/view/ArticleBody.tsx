import { useEffect, useRef, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';

import articlePage from '@/../assets/pages/article.html';
import { useAccessibility } from '@/hooks/useAccessibility';
import { useAppColors } from '@/hooks/useAppColors';
import { NavigationService } from '@/hub/NavigationService';
import { LocalPage, type LocalPageHandle } from '@/platform/LocalPage';
import { replaceImageTagSigns, replaceTagSigns } from '@/utils/htmlText';

import { readPageMessage } from './readPageMessage';

/** Data URIs by picture id; null for a picture that could not be loaded. */
export type Pictures = Readonly<Record<string, string | null>>;

type ArticlePage = {
  setLook: (look: { colors: Record<string, string>; firstColumnWidth: number }) => void;
  setText: (html: string) => void;
  setPictures: (pictures: Pictures) => void;
};

type ArticleBodyProps = {
  /** Empty while the article is on its way: the page is ready when it comes. */
  html: string;
  pictures: Pictures;
  landscapeMode: boolean;
  /** Called when the text can be read, or never will be. */
  onRendered: () => void;
  /** Called at each touch with whether it is on a table, which moves sideways itself. */
  onTouchTable: (isInsideTable: boolean) => void;
};

const SIDE_MARGINS = 64;
/** The widest column of text; see also the page's own pictures. */
const MAX_TEXT_WIDTH = 600;

/** The text of an article, on a page of its own that cannot reach the app. */
export function ArticleBody({
  html,
  pictures,
  landscapeMode,
  onRendered,
  onTouchTable,
}: ArticleBodyProps) {
  const colors = useAppColors();
  const { width } = useWindowDimensions();
  const [isScreenReaderOn] = useAccessibility();
  const page = useRef<LocalPageHandle<ArticlePage>>(null);
  const [isLoaded, setIsLoaded] = useState(false);
  const [height, setHeight] = useState(0);

  const usableWidth = Math.min(width - SIDE_MARGINS, MAX_TEXT_WIDTH);
  const firstColumnWidth = usableWidth / (landscapeMode || usableWidth === MAX_TEXT_WIDTH ? 4 : 2);

  useEffect(() => {
    if (!isLoaded) return;
    const { panel, bodyText, headText, label, border2, imgBackground, hyperLinkColor } = colors;
    page.current?.call('setLook', {
      colors: { panel, bodyText, headText, label, border2, imgBackground, hyperLinkColor },
      firstColumnWidth,
    });
  }, [isLoaded, colors, firstColumnWidth]);

  useEffect(() => {
    if (isLoaded && html) page.current?.call('setText', html);
  }, [isLoaded, html]);

  useEffect(() => {
    if (isLoaded && html) page.current?.call('setPictures', pictures);
  }, [isLoaded, html, pictures]);

  const handleMessage = (value: unknown) => {
    const message = readPageMessage(value);
    switch (message?.eventName) {
      case 'refreshHeight':
        setHeight(message.payload.height);
        if (message.payload.type === 'load') onRendered();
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

  return (
    <View
      accessible={isScreenReaderOn}
      accessibilityLabel={replaceTagSigns(replaceImageTagSigns(html, ' image '), '')}
      style={{ height }}
      testID="article-body"
    >
      <LocalPage<ArticlePage, unknown>
        ref={page}
        onError={onRendered}
        onLoadEnd={() => setIsLoaded(true)}
        onMessage={handleMessage}
        source={articlePage}
      />
      {/* Whoever cannot see the page hears the label above, and must not get lost in the page. */}
      {isScreenReaderOn && <View style={StyleSheet.absoluteFill} testID="webviewOverlay" />}
    </View>
  );
}

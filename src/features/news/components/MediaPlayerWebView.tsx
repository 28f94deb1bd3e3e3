import { useRef } from 'react';
import { StyleSheet } from 'react-native';

import mediaPage from '@/../assets/pages/media.html';
import { configService } from '@/config/configService';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { LocalPage, type LocalPageHandle, type LocalPageProps } from '@/platform/pages/LocalPage';
import { MEDIA_MIME_TYPES } from '@/records/articles/attachments';
import type { Palette } from '@/theme/colors';

type Media = { mediaLink: string; mediaType: string };
type MediaPage = { init: (media: Media) => void };

/**
 * `onMediaPlayerReady` says in its data whether the player can play; after `onMediaPlayerError` it
 * never will.
 */
export type MediaPlayerEvent = { type: string; data?: unknown };

type MediaPlayerWebViewProps = Media &
  Pick<LocalPageProps<MediaPage, MediaPlayerEvent>, 'onError' | 'testID'> & {
    onEvent?: (event: MediaPlayerEvent) => void;
  };

const isEvent = (message: unknown): message is MediaPlayerEvent =>
  typeof message === 'object' &&
  message !== null &&
  'type' in message &&
  typeof message.type === 'string';

/** The player of films and recordings, a page that the app brings along. */
export function MediaPlayerWebView({
  mediaLink,
  mediaType,
  onEvent,
  ...rest
}: MediaPlayerWebViewProps) {
  const styles = useThemeStyle(styleCreator);
  const page = useRef<LocalPageHandle<MediaPage>>(null);

  return (
    <LocalPage<MediaPage, MediaPlayerEvent>
      {...rest}
      // Each link needs a new page.
      key={mediaLink}
      ref={page}
      // A link to a film or a recording may redirect to any host.
      needs={{ media: ['https:', configService.getEnv().Platform] }}
      onLoadEnd={() => page.current?.call('init', { mediaLink, mediaType })}
      onMessage={(message) => isEvent(message) && onEvent?.(message)}
      source={mediaPage}
      style={mediaType === MEDIA_MIME_TYPES.podcast ? styles.podcast : styles.video}
      title={mediaType}
    />
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    podcast: { width: '100%', height: 60 },
    video: { width: '100%', aspectRatio: 1.75, backgroundColor: colors.fill },
  });

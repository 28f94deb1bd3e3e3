import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { useMimeViewHandler } from '@/features/article/images/pictures';
import { useInFront } from '@/hooks/useInFront';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { NavigationService } from '@/hub/NavigationService';
import { CoverPicture } from '@/platform/drawing/CoverPicture';
import { MEDIA_MIME_TYPES, videoPodcastMimeType } from '@/records/articles/attachments';
import { isValidMedia, toSafeUrl } from '@/records/articles/mediaLinks';
import type { Palette } from '@/theme/colors';
import { memo } from '@/utils/memo';

import { MediaPlayerWebView } from './MediaPlayerWebView';
import { SkeletonThumbnail } from './SkeletonThumbnail';

export type MimeViewProps = {
  /** The link; for a thumbnail, the id of its picture. */
  mimeId: string;
  /** "Thumbnail", "Video" or "Podcast"; nothing else is shown. */
  mimeType: string;
  /** A small picture in place of one over the full width. */
  isThumbnail?: boolean;
  /** Added to the picture's place while it loads. */
  loaderStyle?: StyleProp<ViewStyle>;
  /** Plays here instead of full screen. */
  showMediaPlayer?: boolean;
};

/** Shows a media link: as a picture, as a button that plays it, or as a player. */
export const MimeView = memo(function MimeView({
  mimeId,
  mimeType,
  isThumbnail = false,
  loaderStyle,
  showMediaPlayer = false,
}: MimeViewProps) {
  if (mimeType === MEDIA_MIME_TYPES.thumbnail) {
    return (
      <Thumbnail key={mimeId} imageId={mimeId} isSmall={isThumbnail} loaderStyle={loaderStyle} />
    );
  }
  if (!videoPodcastMimeType.includes(mimeType)) return null;

  const safeURL = toSafeUrl(mimeId);
  if (showMediaPlayer) {
    return isValidMedia(safeURL) ? (
      <MediaPlayerWebView mediaLink={safeURL} mediaType={mimeType} />
    ) : null;
  }
  return (
    <SkeletonThumbnail
      mimeType={mimeType}
      videoPodcastPressCallback={() =>
        NavigationService.getModalImageManager()?.play({ mimeType, safeURL })
      }
    />
  );
});

type ThumbnailProps = { imageId: string; isSmall: boolean; loaderStyle?: StyleProp<ViewStyle> };

/**
 * Reserves the space of its picture from the start, so that nothing moves when it arrives. If a
 * small picture cannot be loaded, its column stays empty; a large one leaves no gap.
 */
function Thumbnail({ imageId, isSmall, loaderStyle }: ThumbnailProps) {
  const styles = useThemeStyle(styleCreator);
  const { uri, hasFailed, retry } = useMimeViewHandler(imageId);
  const place = [styles.picture, isSmall && styles.small];

  if (hasFailed) return isSmall ? <MissingPicture onReturn={retry} style={place} /> : null;
  if (!uri) return <View style={[place, styles.awaited, loaderStyle]} />;
  return <CoverPicture style={place} uri={uri} />;
}

type MissingPictureProps = { style: StyleProp<ViewStyle>; onReturn?: () => void };

/** The place of a picture that could not be loaded. Only these hear of their reader's returns. */
function MissingPicture({ style, onReturn }: MissingPictureProps) {
  useInFront((isReturn) => {
    if (isReturn) onReturn?.();
  });
  return <View style={style} />;
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    picture: { alignSelf: 'flex-end', width: '100%', aspectRatio: 1.75, borderRadius: 4 },
    small: { width: 108, maxWidth: '100%' },
    awaited: { backgroundColor: colors.greyMercury },
  });

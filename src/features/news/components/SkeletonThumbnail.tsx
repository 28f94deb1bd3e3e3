import { StyleSheet } from 'react-native';

import { Icon } from '@/components/pictures/Icon';
import { PressArea } from '@/components/touch/PressArea';
import { useAppColors } from '@/hooks/useAppColors';
import { MEDIA_MIME_TYPES } from '@/records/articles/attachments';

type SkeletonThumbnailProps = {
  mimeType: string;
  videoPodcastPressCallback: () => void;
};

/** The placeholder of a film or a recording, with a button that starts it. */
export function SkeletonThumbnail({ mimeType, videoPodcastPressCallback }: SkeletonThumbnailProps) {
  const colors = useAppColors();
  const isVideo = mimeType === MEDIA_MIME_TYPES.video;

  return (
    <PressArea
      accessibilityLabel={isVideo ? 'play video' : 'podcast'}
      accessibilityRole="button"
      onPress={videoPodcastPressCallback}
      style={[styles.button, { backgroundColor: colors.background }]}
      testID="thumbnail-button"
    >
      <Icon
        color={colors.label}
        name={isVideo ? 'FontAwesome5/play' : 'FontAwesome5/podcast'}
        size={22}
      />
    </PressArea>
  );
}

const styles = StyleSheet.create({
  button: {
    alignItems: 'center',
    justifyContent: 'center',
    alignSelf: 'flex-end',
    width: 60,
    height: 60,
    borderRadius: 5,
  },
});

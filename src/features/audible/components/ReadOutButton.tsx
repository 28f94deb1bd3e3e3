import { useSelector } from 'react-redux';

import { Icon } from '@/components/pictures/Icon';
import { useAppColors } from '@/hooks/useAppColors';
import { metrics } from '@/theme/metrics';

import { type AudibleRoot, currentPlayingId, isPlaying } from '../selectors';

type ReadOutButtonProps = {
  /** The entry of the playlist that it reads. */
  id: string;
  headline: string;
  onPress: () => void;
  size?: number;
};

/** Reads an article aloud; the next press stops it. */
export function ReadOutButton({ id, headline, onPress, size = 22 }: ReadOutButtonProps) {
  const colors = useAppColors();
  const isRead = useSelector(
    (state: AudibleRoot) => isPlaying(state) && currentPlayingId(state) === id,
  );
  return (
    <Icon
      accessibilityLabel={isRead ? 'mute' : 'play'}
      accessibilityValue={{ text: headline }}
      color={isRead ? colors.mute : colors.label}
      hitSlop={metrics.hitSlopExtraSmall}
      name={isRead ? 'Tavrin/mute-audio' : 'Tavrin/unmute-audio'}
      onPress={onPress}
      size={size}
      testId="read-out"
    />
  );
}

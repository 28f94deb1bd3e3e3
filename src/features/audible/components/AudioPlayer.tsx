import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import { Icon } from '@/components/pictures/Icon';
import { Text } from '@/components/text/Text';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { subscribeAppState } from '@/platform/device/appLife';
import { keepScreenOn } from '@/platform/device/keepScreenOn';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';
import { getFormatedTimeFromSecond } from '@/utils/dates';

import { getReadingTime } from '../readingTime';
import { audible, isPlayerOpen } from '../selectors';
import { close, pause, type PlaylistItem, resume } from '../slice';
import { useAudioPlayer } from '../useAudioPlayer';
import { useSecondsCounter } from '../useSecondsCounter';

export type AudioPlayerProps = {
  /** The screen that owns this player. */
  screen: string;
  playlist: readonly PlaylistItem[];
  /** Keeps clear of the bottom edge of the screen. */
  extraPadding?: boolean;
  /** Called with the entry that has just been read. */
  onNext?: (id: string) => void;
  onPrevious?: (id: string) => void;
};

/** The controls for reading aloud. */
export function AudioPlayer({
  screen,
  playlist,
  extraPadding = false,
  onNext,
  onPrevious,
}: AudioPlayerProps) {
  // The pages of a sheet change its playlist in place, which the compiler's memoisation would not
  // notice.
  'use no memo';
  const styles = useThemeStyle(styleCreator);
  const dispatch = useDispatch();
  const player = useAudioPlayer();
  const state = useSelector(audible);
  const { beginnings, currentPlayingId, error } = state;
  const isOpen = useSelector(isPlayerOpen);
  const isLoading = state.isLoading || !state.showPlayer;
  const isPlaying = state.isPlaying && !error;

  const duration = getReadingTime(playlist, currentPlayingId);
  const [elapsed, reset] = useSecondsCounter({ isRunning: isPlaying, end: duration });
  const canResume = state.isPaused && !error;

  // A listener touches nothing, so the phone would lock itself, which ends the reading.
  useEffect(() => (isPlaying ? keepScreenOn() : undefined), [isPlaying]);

  const [counted, setCounted] = useState(beginnings);
  if (counted !== beginnings) {
    setCounted(beginnings);
    reset();
  }

  const isForeign = state.screen !== screen;
  useEffect(() => {
    if (isForeign) dispatch(close());
  }, [dispatch, isForeign]);

  // A voice that the user has paused stays so.
  const isInterrupted = useRef(false);
  const followApp = useEffectEvent((isActive: boolean) => {
    if (!isActive && isPlaying) {
      isInterrupted.current = true;
      dispatch(pause());
    }
    if (!isActive || !isInterrupted.current) return;
    isInterrupted.current = false;
    if (canResume) dispatch(resume());
  });
  useEffect(() => subscribeAppState((appState) => followApp(appState === 'active')), []);

  if (!isOpen) return null;

  const togglePlay = () => {
    if (isPlaying) {
      dispatch(pause());
    } else if (canResume) {
      dispatch(resume());
    } else {
      reset();
      player.play(currentPlayingId, screen, playlist);
    }
  };
  const turnTo = (step: (list: typeof playlist) => void, onTurn?: (id: string) => void) => () => {
    reset();
    dispatch(close());
    step(playlist);
    onTurn?.(currentPlayingId);
  };

  return (
    <View style={[styles.bar, extraPadding && styles.paddedBar]} testID="audio-player">
      <View style={styles.row}>
        <Icon
          accessibilityLabel={isPlaying ? 'pause' : 'play'}
          color={styles.mainIcon.color}
          containerStyle={styles.button}
          isLoading={isLoading}
          name={isPlaying ? 'Tavrin/pause-audio' : 'Tavrin/play-audio'}
          onPress={togglePlay}
          size={22}
        />
        <Icon
          accessibilityLabel="previous"
          color={styles.icon.color}
          containerStyle={styles.button}
          name="Tavrin/forward-audio"
          onPress={turnTo(player.previous, onPrevious)}
          size={20}
          style={styles.backwards}
          testId="previous-audio"
        />
        <Icon
          accessibilityLabel="next"
          color={styles.icon.color}
          containerStyle={styles.button}
          name="Tavrin/forward-audio"
          onPress={turnTo(player.next, onNext)}
          size={20}
          testId="next-audio"
        />
        <View
          accessible
          accessibilityLabel="progress"
          accessibilityRole="progressbar"
          accessibilityValue={{ min: 0, max: duration, now: elapsed }}
          style={styles.slider}
          testID="audio-progress"
        >
          <View style={styles.track}>
            <View style={[styles.elapsed, { flex: elapsed }]} />
            <View style={styles.thumb} />
            <View style={{ flex: Math.max(duration - elapsed, elapsed ? 0 : 1) }} />
          </View>
        </View>
        <View style={styles.times}>
          <Text style={styles.time} testId="audio-elapsed">
            {getFormatedTimeFromSecond(elapsed)}
          </Text>
          <Text style={[styles.time, styles.duration]} testId="audio-duration">
            {`/ ${getFormatedTimeFromSecond(duration)}`}
          </Text>
        </View>
        <Icon
          accessibilityLabel="close"
          color={styles.icon.color}
          containerStyle={styles.button}
          name="Tavrin/cross"
          onPress={() => {
            reset();
            dispatch(close());
          }}
          size={30}
          testId="close-audio"
        />
      </View>
    </View>
  );
}

const THUMB = 15;
const TRACK = 5;

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    bar: {
      width: '100%',
      height: 6 * metrics.gridStep,
      borderTopWidth: StyleSheet.hairlineWidth,
      borderTopColor: colors.border2,
      backgroundColor: colors.panel,
      boxShadow: `0 -4px 12px ${colors.shadow1}`,
    },
    paddedBar: { height: 8 * metrics.gridStep, paddingBottom: 2 * metrics.gridStep },
    row: {
      flex: 1,
      flexDirection: 'row',
      alignItems: 'center',
      alignSelf: 'center',
      width: '100%',
      maxWidth: 720,
      paddingHorizontal: metrics.gridStep,
    },
    button: { alignItems: 'center', justifyContent: 'center', width: 40, height: 44 },
    mainIcon: { color: colors.headText },
    icon: { color: colors.label },
    backwards: { transform: [{ rotate: '180deg' }] },
    slider: {
      flex: 1,
      justifyContent: 'center',
      height: THUMB,
      marginHorizontal: metrics.gridStep,
    },
    track: {
      flexDirection: 'row',
      alignItems: 'center',
      height: TRACK,
      borderRadius: TRACK / 2,
      backgroundColor: colors.background,
      boxShadow: `inset 0 0 0 1px ${colors.border2}`,
    },
    elapsed: { height: TRACK, borderRadius: TRACK / 2, backgroundColor: colors.accent },
    thumb: {
      width: THUMB,
      height: THUMB,
      marginHorizontal: -THUMB / 2,
      borderRadius: THUMB / 2,
      backgroundColor: colors.accent,
    },
    times: { flexDirection: 'row', marginLeft: metrics.gridStep / 2 },
    time: { fontSize: 12 },
    duration: { marginLeft: 3, color: colors.label },
  });

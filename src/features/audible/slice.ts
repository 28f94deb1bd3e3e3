import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import { REHYDRATE } from 'redux-persist';

import type { Voice } from '@/platform/speech/speech';
import { speakText } from '@/store/speakText';
import { write } from '@/store/write';
import { splitString } from '@/utils/texts';

/** The text that is read aloud for an article. */
export type PlaylistItem = {
  id: string;
  text: string;
  /** The name of its language, if that is known. */
  language?: string;
  /** The version of the article that it is, where an article has several languages. */
  versionId?: string;
  /** The article itself has not been loaded yet. */
  isPartial?: boolean;
};

export type AudibleState = {
  /** The voices of the device, without those that need a connection. */
  voices: Pick<Voice, 'id' | 'name' | 'language'>[];
  /** A text is being prepared. */
  isLoading: boolean;
  error: unknown;
  /** The state of the engine, whatever the player shows. */
  ttsStatus: 'initiliazing' | 'initialized' | 'started' | 'finished' | 'cancelled';
  speechRate: number;
  speechPitch: number;
  /** The last announcement. */
  text: string;
  /** The entry of the playlist that is read; empty when there is none. */
  currentPlayingId: string;
  /** The screen from which it is read. */
  screen: string;
  isPlaying: boolean;
  /** The voice goes on where the user has stopped it. */
  isPaused: boolean;
  showPlayer: boolean;
  /** Grows whenever a text begins from its start, where the player's seconds begin anew. */
  beginnings: number;
  /** The rest of the entry. It is read in pieces, because engines do not accept long texts. */
  pieces: string[];
  /** The name of its language. */
  language?: string;
};

declare module '@/store/slices' {
  interface Slices {
    audible: AudibleState;
  }
}

const initialState: AudibleState = {
  voices: [],
  isLoading: false,
  error: null,
  ttsStatus: 'initiliazing',
  speechRate: 0.5,
  speechPitch: 1,
  text: '',
  currentPlayingId: '',
  screen: '',
  isPlaying: false,
  isPaused: false,
  showPlayer: false,
  beginnings: 0,
  pieces: [],
};

type Step = { currentPlayingId: string; text: string; language?: string };

const step = {
  prepare: (currentPlayingId: string, text: string, language?: string) => ({
    payload: { currentPlayingId, text, language },
  }),
  reducer(state: AudibleState, { payload }: PayloadAction<Step>) {
    state.currentPlayingId = payload.currentPlayingId;
    state.isPlaying = false;
    state.isPaused = false;
    state.isLoading = false;
    state.error = null;
  },
};

const audibleSlice = createSlice({
  name: 'tts',
  initialState,
  reducers: {
    'audible-status'(state, { payload }: PayloadAction<Partial<AudibleState>>) {
      write(state, payload);
    },
    'audible-success'(state, { payload }: PayloadAction<Partial<AudibleState> & { text: string }>) {
      state.isLoading = false;
      state.text = payload.text;
    },
    'audible-fail'(state, { payload }: PayloadAction<unknown>) {
      state.isLoading = false;
      state.isPlaying = false;
      state.error = payload;
    },
    'audible-screen'(state, { payload }: PayloadAction<{ screen: string }>) {
      state.screen = payload.screen;
    },
    'audible-next': step,
    'audible-previous': step,
    'audible-play': {
      prepare: (currentPlayingId: string, screen: string, text: string, language?: string) => ({
        payload: { currentPlayingId, screen, text, language },
      }),
      reducer(state, { payload }: PayloadAction<Step & { screen: string }>) {
        state.currentPlayingId = payload.currentPlayingId;
        state.screen = payload.screen;
        state.showPlayer = true;
        state.error = null;
        state.isLoading = true;
        state.isPaused = false;
        state.beginnings += 1;
        state.pieces = splitString(payload.text);
        state.language = payload.language;
      },
    },
    'audible-started'(state) {
      state.isPlaying = true;
      state.isLoading = false;
      state.pieces.shift();
    },
    'audible-pause'(state) {
      // The voice may have ended as the button was pressed.
      state.isPaused ||= state.isPlaying;
      state.isPlaying = false;
    },
    /** A text that was paused has been replaced: the next press reads the new one. */
    'audible-rewind'(state) {
      state.isPaused = false;
      state.beginnings += 1;
      state.pieces = [];
    },
    'audible-resume'(state) {
      state.isPlaying = true;
      state.isPaused = false;
    },
    'audible-close'(state) {
      state.showPlayer = false;
      state.isPlaying = false;
      state.isPaused = false;
      state.currentPlayingId = '';
      state.pieces = [];
    },
    'audible-speak-text-complete'(state) {
      state.isPlaying = false;
      state.isPaused = false;
      state.isLoading = false;
    },
  },
  extraReducers: (builder) => {
    builder
      .addCase(speakText, (state, { payload }) => {
        // No announcement is prepared while a text is being read.
        state.isLoading ||= state.ttsStatus !== 'started';
        state.error = null;
        state.text = payload.text;
      })
      // A new object: if the reducer returned the state unchanged, the stored slice would replace
      // it.
      .addCase(REHYDRATE, () => ({ ...initialState }));
  },
});

export const {
  'audible-status': speakStatus,
  'audible-success': speakTextSuccess,
  'audible-fail': speakTextFail,
  'audible-screen': setScreen,
  'audible-next': next,
  'audible-previous': previous,
  'audible-play': play,
  'audible-started': speakTextStarted,
  'audible-pause': pause,
  'audible-rewind': rewind,
  'audible-resume': resume,
  'audible-close': close,
  'audible-speak-text-complete': speakTextCompleted,
} = audibleSlice.actions;

export const audibleReducer = audibleSlice.reducer;

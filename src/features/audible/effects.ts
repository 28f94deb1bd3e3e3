import { call, delay, put, race, select, take, takeEvery, takeLatest } from 'typed-redux-saga';

import { findLanguage } from '@/i18n/findLanguage';
import { speech } from '@/platform/speech/speech';
import { speakText } from '@/store/speakText';
import { logout } from '@/store/user/slice';

import * as selectors from './selectors';
import {
  close,
  next,
  pause,
  play,
  previous,
  resume,
  rewind,
  setScreen,
  speakTextCompleted,
  speakTextFail,
  speakTextStarted,
  speakTextSuccess,
} from './slice';

/** An engine that was stopped needs this time before it can speak again. */
const REST = 1000;
/** The pause before the next or previous entry is read. */
const STEP_GAP = 100;
/** A voice that has not started by then never will. */
const START_TIMEOUT = 10_000;

function* readTextWorker({ payload: { text } }: ReturnType<typeof speakText>) {
  // Announcements must not interrupt an article.
  if ((yield* select(selectors.ttsStatus)) === 'started') return;
  try {
    yield* call(speech.stop);
    yield* call(speech.speak, text);
    yield* put(speakTextSuccess({ isLoading: false, error: null, ttsStatus: 'finished', text }));
  } catch (error) {
    yield* put(speakTextFail(error));
  }
}

/** Waits until the voice stops; returns whether it has read the whole text. */
const waitForSilence = () =>
  new Promise<boolean>((resolve) => {
    const end = (isRead: boolean) => {
      for (const unsubscribe of subscriptions) unsubscribe();
      resolve(isRead);
    };
    const subscriptions = [
      speech.subscribe('finish', () => end(true)),
      speech.subscribe('cancel', () => end(false)),
    ];
  });

function* playWorker() {
  yield* call(speech.stop);
  yield* delay(REST);
  while (true) {
    const {
      pieces: [piece],
      language,
      isPaused,
    } = yield* select(selectors.audible);
    if (piece === undefined) break;
    // The last piece has ended as the button was pressed.
    if (isPaused) yield* take(resume);
    const { timeout } = yield* race({
      start: call(speech.speak, piece, findLanguage(language)?.culture.slice(0, 2)),
      timeout: delay(START_TIMEOUT),
    });
    if (timeout) throw new Error('The voice does not begin');
    yield* put(speakTextStarted());
    if (!(yield* call(waitForSilence))) throw new Error('The voice was cut off');
  }
  yield* put(speakTextCompleted());
}

function* stepWorker({ payload }: ReturnType<typeof next | typeof previous>) {
  yield* delay(STEP_GAP);
  const screen = yield* select(selectors.screen);
  yield* put(play(payload.currentPlayingId, screen, payload.text, payload.language));
}

type Transport = ReturnType<
  typeof play | typeof next | typeof previous | typeof rewind | typeof close
>;

function* transportWorker(action: Transport) {
  try {
    if (play.match(action)) yield* playWorker();
    else if (next.match(action) || previous.match(action)) yield* stepWorker(action);
    else yield* call(speech.stop);
  } catch (error) {
    yield* put(speakTextFail(error));
  }
}

const withFailure = (operation: () => Promise<void>) =>
  function* worker() {
    try {
      yield* call(operation);
    } catch (error) {
      yield* put(speakTextFail(error));
    }
  };

/** Closes the player of an earlier screen, or of a user who has signed out. */
function* closeWorker() {
  if (yield* select(selectors.showPlayer)) yield* put(close());
}

export function* audibleSaga() {
  yield* takeLatest(speakText, readTextWorker);
  // Each of these actions cancels the last one, so that an article that was closed is never read.
  yield* takeLatest([play, next, previous, rewind, close], transportWorker);
  yield* takeLatest(pause, withFailure(speech.pause));
  yield* takeLatest(resume, withFailure(speech.resume));
  yield* takeEvery([setScreen, logout], closeWorker);
}

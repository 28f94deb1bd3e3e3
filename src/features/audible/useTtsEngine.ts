import { useEffect } from 'react';
import { useDispatch, useSelector } from 'react-redux';

import { speech } from '@/platform/speech/speech';

import { speechPitch, speechRate } from './selectors';
import { speakStatus } from './slice';

/** Prepares the voice of the device, and follows it for as long as the app runs. */
export function useTtsEngine() {
  const dispatch = useDispatch();
  const rate = useSelector(speechRate);
  const pitch = useSelector(speechPitch);

  useEffect(() => {
    let isCurrent = true;
    const subscriptions = [
      speech.subscribe('start', () => dispatch(speakStatus({ ttsStatus: 'started' }))),
      speech.subscribe('finish', () => dispatch(speakStatus({ ttsStatus: 'finished' }))),
      speech.subscribe('cancel', () => dispatch(speakStatus({ ttsStatus: 'cancelled' }))),
    ];

    speech.setDefaults({ rate, pitch });
    speech.duckOthers().catch(() => {});

    const listVoices = async () => {
      const voices = await speech.getVoices();
      if (!isCurrent) return;
      dispatch(
        speakStatus({
          voices: voices
            .filter(({ needsNetwork }) => !needsNetwork)
            .map(({ id, name, language }) => ({ id, name, language })),
          ttsStatus: 'initialized',
        }),
      );
    };
    // If no voice can be installed, the app does not read aloud, and shows no error.
    listVoices().catch(() => speech.installEngine().catch(() => {}));

    return () => {
      isCurrent = false;
      for (const unsubscribe of subscriptions) unsubscribe();
    };
  }, [dispatch, rate, pitch]);
}

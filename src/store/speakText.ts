import { createAction } from '@reduxjs/toolkit';

/** Has the read-out say a text; what cannot be seen is told this way. */
export const speakText = createAction('tts/audible', (text: string) => ({ payload: { text } }));

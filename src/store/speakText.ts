import { createAction } from '@reduxjs/toolkit';

/** Has the read-out voice say a text, to tell the user what cannot be seen. */
export const speakText = createAction('tts/audible', (text: string) => ({ payload: { text } }));

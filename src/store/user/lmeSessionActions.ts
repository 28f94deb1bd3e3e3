import { createAction } from '@reduxjs/toolkit';

type SessionCheck = { id: string | null | undefined };

export const validateLMEActiveSession = createAction<SessionCheck>('validate/LMESession');
export const validateLMEActiveSessionSuccess = createAction('validateSuccess/LMESession');
export const validateLMEActiveSessionFail = createAction('validateFailure/LMESession');
export const validateLMEActiveSessionBeforeWSReconnect = createAction<SessionCheck>(
  'validateBeforeWSReConnect/LMESession',
);

export const createLMESession = createAction('create/LMESession');
export const createLMESessionSuccess = createAction<{ SessionID: string }>(
  'createSuccess/LMESession',
);
export const createLMESessionFail = createAction<{ SessionID: null }>('createFailure/LMESession');
export const createForceLMESession = createAction('createForceLogin/LMESession');

export const updateLMESessionSuccess = createAction('updateSessionSuccess/LMESession');
export const updateLMESessionFail = createAction('updateSessionFailure/LMESession');
export const deleteLMESessionSuccess = createAction('deleteSessionSuccess/LMESession');
export const deleteLMESessionFail = createAction('deleteSessionFailure/LMESession');

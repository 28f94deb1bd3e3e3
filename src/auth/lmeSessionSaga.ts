import axios from 'axios';
import { call, put, select, takeLatest } from 'typed-redux-saga';

import { ActionButtonType, ActionButtonUse } from '@/components/buttons/actionButtonTypes';
import { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';
import {
  createForceLMESession,
  createLMESession,
  createLMESessionFail,
  createLMESessionSuccess,
  updateLMESessionFail,
  updateLMESessionSuccess,
  validateLMEActiveSession,
  validateLMEActiveSessionBeforeWSReconnect,
  validateLMEActiveSessionFail,
  validateLMEActiveSessionSuccess,
} from '@/store/user/lmeSessionActions';
import { getLMESessionID, getToken, isLMEUser } from '@/store/user/selectors';
import { logoutStart, refreshTokenSuccess } from '@/store/user/slice';
import { metrics } from '@/theme/metrics';

import { lmeSessionApi } from './lmeSessionApi';

type Answer = 'continue' | 'cancel';

/**
 * Asks whether to take the session over from the other device. It stays pending if the prompt is
 * closed without a choice. The prompt closes itself on a press.
 */
const askToContinue = () =>
  new Promise<Answer>((resolve) => {
    NavigationService.getOverlayManager()?.show({
      id: Overlays.PromptDialog,
      params: {
        title: t('lme.login.title'),
        message: t('lme.login.message'),
        actions: [
          {
            title: t('lme.login.cancelButton'),
            type: ActionButtonType.Danger,
            use: ActionButtonUse.Secondary,
            testId: 'lme-cancel-btn',
            containerStyle: { marginRight: 2 * metrics.gridStep },
            onPress: () => resolve('cancel'),
          },
          {
            title: t('lme.login.continueButton'),
            type: ActionButtonType.Danger,
            testId: 'lme-continue-btn',
            onPress: () => resolve('continue'),
          },
        ],
      },
    });
  });

function* continueLMEForceLogin(accesstoken: string | undefined) {
  yield* put(createForceLMESession());
  try {
    const { SessionID } = yield* call(lmeSessionApi.createForceLogin, { token: accesstoken });
    yield* put(createLMESessionSuccess({ SessionID }));
  } catch {
    yield* put(createLMESessionFail({ SessionID: null }));
    yield* put(logoutStart());
  }
}

export function* createLMESessionWorker({
  payload: { accesstoken },
}: ReturnType<typeof createLMESession>) {
  try {
    const { SessionID } = yield* call(lmeSessionApi.createLogin, { token: accesstoken });
    yield* put(createLMESessionSuccess({ SessionID }));
  } catch (error) {
    yield* put(createLMESessionFail({ SessionID: null }));

    const isHeldElsewhere = axios.isAxiosError(error) && error.response?.status === 409;
    if (!isHeldElsewhere) return;

    const answer = yield* call(askToContinue);
    if (answer === 'continue') yield* continueLMEForceLogin(accesstoken);
    else yield* put(logoutStart());
  }
}

export function* validateLMEActiveSessionWorker({
  payload: { accesstoken, id },
}: ReturnType<typeof validateLMEActiveSession>) {
  try {
    yield* call(lmeSessionApi.validateSession, { token: accesstoken, sessionID: id });
    yield* put(validateLMEActiveSessionSuccess());
  } catch {
    yield* put(validateLMEActiveSessionFail());
    yield* put(createLMESession({ accesstoken }));
  }
}

export function* validateLMEActiveSessionBeforeWSReconnectWorker({
  payload: { accesstoken, id },
}: ReturnType<typeof validateLMEActiveSessionBeforeWSReconnect>) {
  try {
    yield* call(lmeSessionApi.validateSession, { token: accesstoken, sessionID: id });
    yield* put(validateLMEActiveSessionSuccess());
  } catch {
    yield* put(validateLMEActiveSessionFail());
    yield* put(logoutStart());
  }
}

export function* refreshTokenSuccessWorker() {
  if (!(yield* select(isLMEUser))) return;

  const accesstoken = (yield* select(getToken))?.access_token;
  const sessionID = yield* select(getLMESessionID);
  try {
    yield* call(lmeSessionApi.updateSession, { token: accesstoken, sessionID });
    yield* put(updateLMESessionSuccess());
  } catch {
    yield* put(updateLMESessionFail());
    yield* put(createLMESession({ accesstoken }));
  }
}

/** Keeps the single session of users who may be signed in on one device only. */
export function* lmeSessionSaga() {
  yield* takeLatest(validateLMEActiveSession, validateLMEActiveSessionWorker);
  yield* takeLatest(
    validateLMEActiveSessionBeforeWSReconnect,
    validateLMEActiveSessionBeforeWSReconnectWorker,
  );
  yield* takeLatest(createLMESession, createLMESessionWorker);
  yield* takeLatest(refreshTokenSuccess, refreshTokenSuccessWorker);
}

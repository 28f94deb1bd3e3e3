import { call, put, select, takeLatest } from 'typed-redux-saga';

import { ActionButtonType, ActionButtonUse } from '@/components/buttons/actionButtonTypes';
import { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';
import { getStatus, isRefusal } from '@/services/http/callEnd';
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
import { getLMESessionID, isLMEUser } from '@/store/user/selectors';
import { logoutStart, refreshTokenSuccess } from '@/store/user/slice';
import { metrics } from '@/theme/metrics';

import { lmeSessionApi } from './lmeSessionApi';

/** The answer's status if the user has a session on another device. */
const HELD_ELSEWHERE = 409;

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

function* continueLMEForceLogin() {
  yield* put(createForceLMESession());
  try {
    const { SessionID } = yield* call(lmeSessionApi.createForceLogin);
    yield* put(createLMESessionSuccess({ SessionID }));
  } catch (error) {
    yield* put(createLMESessionFail({ SessionID: null }));
    if (isRefusal(error)) yield* put(logoutStart());
  }
}

export function* createLMESessionWorker() {
  try {
    const { SessionID } = yield* call(lmeSessionApi.createLogin);
    yield* put(createLMESessionSuccess({ SessionID }));
  } catch (error) {
    yield* put(createLMESessionFail({ SessionID: null }));

    if (getStatus(error) !== HELD_ELSEWHERE) return;

    const answer = yield* call(askToContinue);
    if (answer === 'continue') yield* continueLMEForceLogin();
    else yield* put(logoutStart({ isChosen: true }));
  }
}

export function* validateLMEActiveSessionWorker({
  payload: { id },
}: ReturnType<typeof validateLMEActiveSession>) {
  try {
    yield* call(lmeSessionApi.validateSession, id);
    yield* put(validateLMEActiveSessionSuccess());
  } catch (error) {
    yield* put(validateLMEActiveSessionFail());
    if (isRefusal(error)) yield* put(createLMESession());
  }
}

export function* validateLMEActiveSessionBeforeWSReconnectWorker({
  payload: { id },
}: ReturnType<typeof validateLMEActiveSessionBeforeWSReconnect>) {
  try {
    yield* call(lmeSessionApi.validateSession, id);
    yield* put(validateLMEActiveSessionSuccess());
  } catch (error) {
    yield* put(validateLMEActiveSessionFail());
    if (isRefusal(error)) yield* put(logoutStart());
  }
}

export function* refreshTokenSuccessWorker() {
  if (!(yield* select(isLMEUser))) return;

  const id = yield* select(getLMESessionID);
  try {
    yield* call(lmeSessionApi.updateSession, id);
    yield* put(updateLMESessionSuccess());
  } catch (error) {
    yield* put(updateLMESessionFail());
    if (isRefusal(error)) yield* put(createLMESession());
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

import { createAction } from '@reduxjs/toolkit';
import { useState } from 'react';
import { useDispatch } from 'react-redux';

import { runOnNextFrame } from '@/platform/device/appLife';

/** Why the service refuses a new password. */
export enum ChangePasswordErrorCode {
  wrongCurrentPassword = 12,
  newPasswordIsInvalid = 13,
  newPasswordHasWrongFormat = 14,
}

const changePasswordFail = createAction('user/change-password-fail', () => ({
  payload: null,
  error: '',
}));

/**
 * The service does not accept password changes from the app yet, so submitting ends in a failure
 * notice.
 */
export function useChangePassword() {
  const dispatch = useDispatch();
  const [loading, setLoading] = useState(false);
  const [errorCode, setErrorCode] = useState<ChangePasswordErrorCode | null>(null);

  const onSubmit = () => {
    setLoading(true);
    setErrorCode(null);
    runOnNextFrame(() => {
      dispatch(changePasswordFail());
      setLoading(false);
    });
  };

  return { loading, errorCode, onSubmit };
}

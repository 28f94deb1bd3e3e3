import { useState } from 'react';
import { useDispatch } from 'react-redux';

import { runOnNextFrame } from '@/platform/device/appLife';

/** Why the service refuses a new password. */
export enum ChangePasswordErrorCode {
  wrongCurrentPassword = 12,
  newPasswordIsInvalid = 13,
  newPasswordHasWrongFormat = 14,
}

/**
 * The service takes no change of password from the app yet, so that a submission ends in the
 * notice of a failed one.
 */
export function useChangePassword() {
  const dispatch = useDispatch();
  const [loading, setLoading] = useState(false);
  const [errorCode, setErrorCode] = useState<ChangePasswordErrorCode | null>(null);

  const onSubmit = () => {
    setLoading(true);
    setErrorCode(null);
    runOnNextFrame(() => {
      dispatch({ type: 'user/change-password-fail', error: '' });
      setLoading(false);
    });
  };

  return { loading, errorCode, onSubmit };
}

import { createAction } from '@reduxjs/toolkit';
import { useState } from 'react';
import { useDispatch } from 'react-redux';

import { runOnNextFrame } from '@/platform/device/appLife';

const forgotPasswordFail = createAction('user/forgot-password-fail', () => ({
  payload: null,
  error: new Error('Status is not success'),
}));

/**
 * The service does not accept requests for forgotten passwords from the app yet, so submitting ends
 * in a failure notice.
 */
export function useForgotPassword() {
  const dispatch = useDispatch();
  const [loading, setLoading] = useState(false);

  const onSubmit = () => {
    setLoading(true);
    runOnNextFrame(() => {
      dispatch(forgotPasswordFail());
      setLoading(false);
    });
  };

  return { loading, onSubmit };
}

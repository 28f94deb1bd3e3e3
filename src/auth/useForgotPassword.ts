import { createAction } from '@reduxjs/toolkit';
import { useState } from 'react';
import { useDispatch } from 'react-redux';

import { runOnNextFrame } from '@/platform/device/appLife';

const forgotPasswordFail = createAction('user/forgot-password-fail', () => ({
  payload: null,
  error: new Error('Status is not success'),
}));

/**
 * The service takes no request for a forgotten password from the app yet, so that a submission
 * ends in the notice of a failed one.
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

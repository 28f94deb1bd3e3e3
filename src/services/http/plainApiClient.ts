import axios from 'axios';

import { AppConstants } from '@/constants/appConstants';

import { createApiErrorInterceptor } from './apiErrorInterceptor';
import { concealRequestInterceptor } from './concealRequestInterceptor';
import { originAppHeader } from './requestInterceptors';
import { withoutSilence } from './silence';

/**
 * For requests that carry their own credentials: adds no token, does not refresh or repeat what has
 * failed, and also works in offline mode.
 */
export const plainApiClient = axios.create({
  adapter: withoutSilence(axios.getAdapter(axios.defaults.adapter)),
  timeout: AppConstants.API_REQUEST_TIMEOUT,
  headers: {
    Accept: 'application/json',
    'Content-Type': 'application/json',
    ...originAppHeader,
  },
});

plainApiClient.interceptors.response.use(null, createApiErrorInterceptor());
plainApiClient.interceptors.response.use(null, concealRequestInterceptor);

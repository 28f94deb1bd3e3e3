import axios from 'axios';

import { AppConstants } from '@/constants/appConstants';

import { createApiErrorInterceptor } from './apiErrorInterceptor';
import { concealRequestInterceptor } from './concealRequestInterceptor';
import { originAppHeader } from './requestInterceptors';

/**
 * For requests that carry their own credentials: adds no token, does not retry or refresh, and also
 * works in offline mode.
 */
export const plainApiClient = axios.create({
  timeout: AppConstants.API_REQUEST_TIMEOUT,
  headers: {
    Accept: 'application/json',
    'Content-Type': 'application/json',
    ...originAppHeader,
  },
});

plainApiClient.interceptors.response.use(null, createApiErrorInterceptor());
plainApiClient.interceptors.response.use(null, concealRequestInterceptor);

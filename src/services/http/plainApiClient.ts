import axios from 'axios';

import { AppConstants } from '@/constants/appConstants';

import { createApiErrorInterceptor } from './apiErrorInterceptor';
import { concealRequestInterceptor } from './concealRequestInterceptor';
import { originAppHeader } from './requestInterceptors';

/**
 * For calls that carry their own credentials: it adds no token, neither retries nor refreshes, and
 * also calls out in offline mode.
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

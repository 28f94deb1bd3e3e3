import type { AxiosResponse } from 'axios';

import { configService } from '@/config/configService';
import { AppConstants } from '@/constants/appConstants';
import { watch } from '@/services/watch/watch';

type Cookie = { name: string; value: string };

/** Where one cookie ends and the next begins: some systems hand over all of them in one line. */
const nextCookie = /,(?=\s*[^=;,\s]+=)/;

/** The part of the platform that answers automated tests. */
const TEST_STACK = 'STACK2';

function readCookie(line: string): Cookie[] {
  const [name, value] = (line.split(';')[0] ?? '').trim().split('=');
  if (!name || !value) return [];
  const isReplaced =
    name === AppConstants.BRASK_STACK_COOKIE && configService.envParams.isAutoTestsBuild();
  return [{ name, value: isReplaced ? TEST_STACK : value }];
}

/**
 * Tells the watch which part of the service's platform answers this user. Browsers hide cookies.
 */
export function cookieInterceptor(response: AxiosResponse): AxiosResponse {
  const lines = [response.headers['set-cookie'] ?? []].flat();
  if (lines.length > 0) {
    watch.sendBraskStack(
      lines.flatMap((line: string) => line.split(nextCookie)).flatMap(readCookie),
    );
  }
  return response;
}

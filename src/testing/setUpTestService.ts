import axios, { type Method } from 'axios';

import { configService } from '@/config/configService';
import { apiClient } from '@/services/http/apiClient';

import type { AnswerRule, RecordedRequest as Recorded } from '../../service/requestLog';
import { startService } from '../../service/startService';
import { until } from './waits';

export type { AnswerRule };

/** A request as the service has recorded it. */
export type RecordedRequest = Omit<Recorded, 'headers' | 'body'> & {
  headers: Record<string, string | undefined>;
  body: Record<string, unknown> | null;
};

/** Unlike a page in a browser, it may call any address. */
const steering = axios.create({ adapter: 'http' });

/** Calls of the app that have not ended yet. An answer needs a while from the service to them. */
let underWay = 0;
apiClient.interceptors.request.use((config) => {
  underWay += 1;
  return config;
});
apiClient.interceptors.response.use(
  (answer) => {
    underWay -= 1;
    return answer;
  },
  (error: unknown) => {
    underWay -= 1;
    throw error;
  },
);

/**
 * Starts a local service for the tests of a file, and points the app's configuration at it. Each
 * test finds the service as it was at its start.
 */
export function setUpTestService() {
  let running: Awaited<ReturnType<typeof startService>>;

  const control = async <Answer>(method: Method, path: string, data?: unknown): Promise<Answer> => {
    const url = `${running.address}/control/${path}`;
    return (await steering.request<Answer>({ method, url, data })).data;
  };
  const reset = () => control<void>('POST', 'reset');
  /** Those whose path matches, oldest first. */
  async function getRequests(path = /./): Promise<RecordedRequest[]> {
    const requests = await control<RecordedRequest[]>('GET', 'requests');
    return requests.filter((request) => path.test(request.path));
  }

  beforeAll(async () => {
    running = await startService({ isAfterClose: true });
    process.env.EXPO_PUBLIC_SERVICE_PORT = String(running.port);
    await configService.init();
  });
  beforeEach(reset);
  afterAll(() => running.close());

  return {
    control,
    reset,
    setAnswers: (rules: AnswerRule[]) => control<void>('PUT', 'answers', rules),
    /** Lets all requests be handled that a rule has held back with `isHeld`. */
    letGo: () => control<void>('DELETE', 'held'),
    getRequests,
    /** Settles once every request is over, and what they have brought leads to no further one. */
    async untilQuiet() {
      let known = -1;
      await until(async () => {
        const requests = await getRequests();
        const isQuiet = underWay === 0 && requests.every(({ isOver }) => isOver);
        const hasStayedSo = isQuiet && requests.length === known;
        known = isQuiet ? requests.length : -1;
        return hasStayedSo;
      });
    },
  };
}

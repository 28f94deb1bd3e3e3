import axios, { type Method } from 'axios';

import { configService } from '@/config/configService';

import { startService } from '../../service/startService';

/** A request as the service has recorded it. */
export type RecordedRequest = {
  method: string;
  base: string;
  path: string;
  headers: Record<string, string | undefined>;
  body: Record<string, unknown> | null;
  status: number | null;
};

/** What the service answers in place of the usual thing; see `service/requestLog.ts`. */
export type AnswerRule = {
  method?: string;
  path: string;
  times?: number;
  delay?: number;
  drop?: boolean;
  status?: number;
  headers?: Record<string, string>;
  body?: unknown;
};

/** Not subject to what a browser allows a page. */
const steering = axios.create({ adapter: 'http' });

/** Starts a local service of the test's own and points the app's configuration at it. */
export async function startTestService() {
  const service = await startService();
  process.env.EXPO_PUBLIC_SERVICE_PORT = String(service.port);
  await configService.init();

  const control = async <Answer>(method: Method, path: string, data?: unknown): Promise<Answer> => {
    const url = `${service.address}/control/${path}`;
    return (await steering.request<Answer>({ method, url, data })).data;
  };

  return {
    close: service.close,
    control,
    reset: () => control<void>('POST', 'reset'),
    setAnswers: (rules: AnswerRule[]) => control<void>('PUT', 'answers', rules),
    /** Those whose path matches, oldest first. */
    async getRequests(path = /./): Promise<RecordedRequest[]> {
      const requests = await control<RecordedRequest[]>('GET', 'requests');
      return requests.filter((request) => path.test(request.path));
    },
  };
}

export type TestService = Awaited<ReturnType<typeof startTestService>>;

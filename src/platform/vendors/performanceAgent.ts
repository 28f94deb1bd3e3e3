import { callVendorService } from './vendorService';

/** What is told of a failed call: never its headers, its body or a token. */
export type PerformanceReport = {
  message: string;
  method?: string;
  url?: string;
  status?: number;
};

let appKey: string | undefined;

export const performanceAgent = {
  async start(key: string): Promise<void> {
    appKey = key;
  },

  async changeAppKey(key: string): Promise<void> {
    appKey = key;
  },

  /** Reports a warning. Before the agent has started, nothing is sent. */
  async reportWarning({ message, method, url, status }: PerformanceReport): Promise<void> {
    if (appKey === undefined) return;
    await callVendorService('reports', {
      body: { message, severity: 'warning', method, url, status },
      appKey,
    });
  },
};

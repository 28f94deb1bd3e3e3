import { performanceAgent } from '@/platform/vendors/performanceAgent';

/**
 * Reports a fault in the app's own code. Only the message is sent: the error itself can hold a
 * token.
 */
export function reportFault(place: string, error: unknown) {
  const reason = error instanceof Error ? `${error.name}: ${error.message}` : 'unknown';
  performanceAgent.reportWarning({ message: `Fault in ${place}: ${reason}` }).catch(() => {});
}

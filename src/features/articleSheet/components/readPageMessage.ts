/** The messages of the page with an article's text. */
type PageMessage =
  | { eventName: 'refreshHeight'; payload: { type: string; height: number } }
  | { eventName: 'touchstart'; payload: { isInsideTable: boolean } }
  | { eventName: 'image'; payload: { id: string } };

const payloadTypes: Record<PageMessage['eventName'], Record<string, string>> = {
  refreshHeight: { type: 'string', height: 'number' },
  touchstart: { isInsideTable: 'boolean' },
  image: { id: 'string' },
};

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null;

function isPageMessage(value: unknown): value is PageMessage {
  if (!isRecord(value) || typeof value.eventName !== 'string') return false;
  const { eventName, payload } = value;
  const types = Object.entries(payloadTypes).find(([name]) => name === eventName)?.[1];
  return (
    types !== undefined &&
    isRecord(payload) &&
    Object.entries(types).every(([name, type]) => typeof payload[name] === type)
  );
}

/**
 * The message, or undefined if it is not a valid one: articles come from outside, and could send
 * anything.
 */
export function readPageMessage(value: unknown): PageMessage | undefined {
  if (!isPageMessage(value)) return undefined;
  const isHeight = value.eventName === 'refreshHeight';
  return isHeight && !Number.isFinite(value.payload.height) ? undefined : value;
}

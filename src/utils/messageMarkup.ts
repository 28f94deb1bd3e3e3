/** A piece of a message: plain text, or what a marker in it stands for. */
export type MessagePart =
  | { type: 'text'; text: string }
  /** The support address; opens an e-mail about the failed request. */
  | { type: 'reportSupportError' }
  /** The support address as a plain e-mail link. */
  | { type: 'mailToSupport' }
  | { type: 'mailto'; address: string }
  /** A pressable text that reports its id to the screen. */
  | { type: 'inlineAction'; id: string; text: string };

/** "<{mailto:sales@example.com}>" or, between angle brackets alone, "<<mailToSupport>>". */
const MARKER = /<\{(.*?)\}>|<<(.*?)>>/gs;

function readMarker(content: string): MessagePart {
  if (content.startsWith('reportSupportError')) return { type: 'reportSupportError' };
  if (content.startsWith('mailToSupport')) return { type: 'mailToSupport' };
  if (content.startsWith('mailto:')) {
    return { type: 'mailto', address: content.slice('mailto:'.length) };
  }
  const [, id, text] = /^inlineAction:([^:]*):(.*)$/s.exec(content) ?? [];
  if (id !== undefined && text !== undefined) return { type: 'inlineAction', id, text };
  return { type: 'text', text: content };
}

/** Takes a message apart at its markers. */
export function parseMessage(message: string): MessagePart[] {
  const parts: MessagePart[] = [];
  let end = 0;
  for (const marker of message.matchAll(MARKER)) {
    if (marker.index > end) parts.push({ type: 'text', text: message.slice(end, marker.index) });
    parts.push(readMarker(marker[1] ?? marker[2] ?? ''));
    end = marker.index + marker[0].length;
  }
  if (end < message.length) parts.push({ type: 'text', text: message.slice(end) });
  return parts;
}

import { openLink } from './links';
import type { Mail } from './mailComposer';

/** Opens the mail program with a letter to finish; rejects where none is set up. */
export async function composeMail({ to, cc, subject, body }: Mail): Promise<void> {
  const fields = { cc: cc?.join(','), subject, body };
  const query = Object.entries(fields)
    .filter(([, value]) => value)
    .map(([name, value]) => `${name}=${encodeURIComponent(value ?? '')}`)
    .join('&');
  await openLink(`mailto:${encodeURIComponent(to)}${query && `?${query}`}`);
}

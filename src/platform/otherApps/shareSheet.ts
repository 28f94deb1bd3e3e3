import { shareAsync } from 'expo-sharing';
import { Platform, Share } from 'react-native';

import { pathToUri } from '../files/files';

export type ShareRequest = {
  /** Title of the shared thing and, unless `subject` is given, subject of an e-mail with it. */
  title?: string;
  subject?: string;
  message?: string;
  /** A web address, or "file://" and the path of a file. */
  url?: string;
};

/** "copied": this browser has no share sheet, so the text went to the clipboard. */
export type ShareOutcome = 'shared' | 'dismissed' | 'copied';

/** A path can hold what means something else in an address, such as "#". */
const toAddress = (url: string) =>
  url.startsWith('file://') ? pathToUri(url.slice('file://'.length)) : url;

/** Opens the system's share sheet; a user who closes it is no failure. */
export async function openShareSheet(request: ShareRequest): Promise<ShareOutcome> {
  const { title, subject = title, message } = request;
  const url = request.url && toAddress(request.url);
  if (Platform.OS === 'android' && url?.startsWith('file://')) {
    await shareAsync(url, { dialogTitle: title });
    return 'shared';
  }
  // Android shares one text.
  const text =
    Platform.OS === 'android' && url ? [message, url].filter(Boolean).join('\n') : message;
  const content = url ? { title, message: text, url } : { title, message: text ?? '' };
  const { action } = await Share.share(content, { subject, dialogTitle: title });
  return action === 'dismissedAction' ? 'dismissed' : 'shared';
}

import { KeyFileFormatType } from '@/records/documents/fileFormats';
import { oneOf, record, required, text } from '@/utils/shape';

export const COOKIE_ACCEPTED_MESSAGE = 'cookieAccepted';
export const CHANGE_PASSWORD_CLICK = 'changePasswordClick';
export const SAVE_PROFILE_MESSAGE = 'saveProfile';
export const REPORT_ALERT = 'reportAlert';
export const FILE_LINK_CLICK = 'fileLinkClick';

/** The kinds of file that the app shows itself. */
export const keyFileFormats = Object.values(KeyFileFormatType);

const types = [
  COOKIE_ACCEPTED_MESSAGE,
  CHANGE_PASSWORD_CLICK,
  SAVE_PROFILE_MESSAGE,
  REPORT_ALERT,
  FILE_LINK_CLICK,
] as const;

/** A report by its id, or a file by its version and format. */
type FileLink = {
  name?: string;
  reportId?: string;
  mimeType?: string;
  keyFileVersion?: string;
  keyFileFormat?: string;
};

/** A message from a page in the web sheet. */
export type WebSheetMessage = { type: (typeof types)[number]; payload?: FileLink; href?: string };

export const messageShape = record<WebSheetMessage>({
  type: required(oneOf(types)),
  href: text,
  payload: record<FileLink>({
    name: text,
    reportId: text,
    mimeType: text,
    keyFileVersion: text,
    keyFileFormat: text,
  }),
});

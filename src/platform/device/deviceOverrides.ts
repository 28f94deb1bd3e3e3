import type { BiometryKind } from './biometry';

/** What a browser can be told to be, as `globalThis.__device`. */
export type DeviceOverrides = {
  tablet?: boolean;
  screenReader?: boolean;
  biometry?: BiometryKind;
  locale?: string;
  /** False stands for a device on which no app opens spreadsheets. */
  spreadsheetApp?: boolean;
};

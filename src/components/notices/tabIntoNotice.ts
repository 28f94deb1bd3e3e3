import type { View } from 'react-native';

type Stay = { hold: () => void; letGo: () => void };

/** On phones a screen reader gets an alert in place of a notice. */
export const tabIntoNotice = (_notice: View | null, _stay: Stay): (() => void) | undefined =>
  undefined;

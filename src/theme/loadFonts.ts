import { Inter_400Regular } from '@expo-google-fonts/inter/400Regular';
import { Inter_600SemiBold } from '@expo-google-fonts/inter/600SemiBold';
import { loadAsync } from 'expo-font';

import { fonts } from './fonts';
import { iconFont } from './iconGlyphTable';

/** Loads all that is needed before the first text or icon is drawn. */
export const loadFonts = (): Promise<unknown> =>
  loadAsync({ [fonts.regular]: Inter_400Regular, [fonts.bold]: Inter_600SemiBold, ...iconFont });

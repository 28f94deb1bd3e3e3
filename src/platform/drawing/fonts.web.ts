import { loadAsync } from 'expo-font';

/** What the last part of a family's name says of its weight; others are regular. */
const weights: Record<string, string> = { SemiBold: '600' };

/**
 * Loads the app's type. A browser must be told that a family is bold already, or it would make it
 * bolder still wherever a bold text is asked for.
 */
export async function loadFonts(files: Parameters<typeof loadAsync>[0]) {
  await loadAsync(files);
  for (const face of document.fonts) {
    const name = face.family.replace(/["']/g, '').split('-').at(-1) ?? '';
    if (Object.hasOwn(weights, name)) face.weight = weights[name] ?? face.weight;
  }
}

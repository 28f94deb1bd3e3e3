import { impactAsync, ImpactFeedbackStyle } from 'expo-haptics';

/** A light tap under the finger, on devices that can give one. */
export function impactLight(): void {
  impactAsync(ImpactFeedbackStyle.Light).catch(() => {});
}

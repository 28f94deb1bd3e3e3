import { ImpactFeedbackStyle, impactAsync } from 'expo-haptics';

/** One light tap under the finger, where the device can give it. */
export async function playLightImpact(): Promise<void> {
  await impactAsync(ImpactFeedbackStyle.Light);
}

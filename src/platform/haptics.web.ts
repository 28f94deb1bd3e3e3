/** One light tap under the finger, where the device can give it. */
export async function playLightImpact(): Promise<void> {
  navigator.vibrate?.(10);
}

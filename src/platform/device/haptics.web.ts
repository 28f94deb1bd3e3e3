const TAP_MS = 10;

/** A light tap under the finger, on devices that can give one. */
export function impactLight(): void {
  navigator.vibrate?.(TAP_MS);
}

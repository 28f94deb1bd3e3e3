import type { DeviceOverrides } from '@/platform/device/deviceOverrides';

declare global {
  // Set before the app's code runs, it makes a browser stand for another device.
  var __device: DeviceOverrides | undefined;
}

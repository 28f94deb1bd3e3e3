import type { DeviceOverrides } from '@/platform/device/deviceOverrides';

declare global {
  // If set before the app's code runs, it makes a browser pretend to be another device.
  var __device: DeviceOverrides | undefined;
}

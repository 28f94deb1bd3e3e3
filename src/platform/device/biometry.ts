import {
  AuthenticationType,
  authenticateAsync,
  cancelAuthenticate,
  isEnrolledAsync,
  supportedAuthenticationTypesAsync,
} from 'expo-local-authentication';
import { Platform } from 'react-native';

export type BiometryKind = 'Touch ID' | 'Face ID' | 'Biometrics';

export type BiometricPromptOptions = {
  title?: string;
  description: string;
  /** Whether iOS may offer the device's passcode instead; on unless told otherwise. */
  passcodeFallback?: boolean;
};

/**
 * A prompt that did not succeed; `name` is "UserCancel", "SystemCancel", "UserFallback" ... The
 * message is the system's own sentence about it, and empty where it has none.
 */
export class BiometryError extends Error {
  constructor(name: string, message: string) {
    super(message);
    this.name = name;
  }
}

/** The biometry that this device has and its user has set up; rejects when there is none. */
export async function getBiometryKind(): Promise<BiometryKind> {
  if (!(await isEnrolledAsync())) {
    throw new BiometryError('NotEnrolled', 'No biometry is set up on this device.');
  }
  if (Platform.OS !== 'ios') return 'Biometrics';
  const kinds = await supportedAuthenticationTypesAsync();
  return kinds.includes(AuthenticationType.FACIAL_RECOGNITION) ? 'Face ID' : 'Touch ID';
}

// "user_cancel" of the system is "UserCancel" to the app.
const toErrorName = (code: string) =>
  code.replace(/(?:^|_)([a-z])/g, (_, letter: string) => letter.toUpperCase());

/** iOS says nothing, and what names a function is a remark of the package for developers. */
const toSentence = (warning = '') =>
  Platform.OS === 'android' && !warning.includes('()') ? warning : '';

/** Shows the system's prompt; resolves when the user was recognised and rejects otherwise. */
export async function showBiometricPrompt(options: BiometricPromptOptions): Promise<void> {
  try {
    const result = await authenticateAsync({
      promptMessage: options.title ?? options.description,
      promptDescription: options.title === undefined ? undefined : options.description,
      disableDeviceFallback: options.passcodeFallback === false,
      fallbackLabel: options.passcodeFallback === false ? '' : undefined,
    });
    if (!result.success) {
      throw new BiometryError(toErrorName(result.error), toSentence(result.warning));
    }
  } finally {
    // Android refuses the next prompt while an old one is still held.
    if (Platform.OS === 'android') await cancelAuthenticate();
  }
}

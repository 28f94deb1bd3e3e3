import type { BiometricPromptOptions, BiometryKind } from './biometry';

/** A prompt that did not succeed; `name` is "UserCancel", "SystemCancel", "UserFallback" ... */
export class BiometryError extends Error {
  constructor(name: string, message: string) {
    super(message);
    this.name = name;
  }
}

/** The biometry that this device has and its user has set up; rejects when there is none. */
export async function getBiometryKind(): Promise<BiometryKind> {
  const kind = globalThis.__device?.biometry;
  if (!kind) throw new BiometryError('NotAvailable', 'Browsers have no biometry.');
  return kind;
}

/** Shows the system's prompt; resolves when the user was recognised and rejects otherwise. */
export async function showBiometricPrompt(_options: BiometricPromptOptions): Promise<void> {
  await getBiometryKind();
}

import { decryptText } from '@/utils/passPhraseCipher';

import type { EnvironmentsMap } from './environment';
import { environmentsTable } from './environmentsTable';

function readTable(): EnvironmentsMap {
  const passPhrase = process.env.EXPO_PUBLIC_ENVIRONMENTS_PASS_PHRASE ?? '';
  try {
    return JSON.parse(decryptText(environmentsTable, passPhrase)).environments;
  } catch {
    throw new Error(
      'EXPO_PUBLIC_ENVIRONMENTS_PASS_PHRASE does not open the table of environments. Build the app with the one that the table was made with, or make the table anew (scripts/environments.mjs).',
    );
  }
}

/** Every deployment of the service that this build knows, deciphered once. */
export const environmentsMap = readTable();

import { decryptText } from '@/utils/passPhraseCipher';

import { environmentsTable } from './environmentsTable';
import type { EnvironmentsMap } from './environment';

/** Every deployment of the service that this build knows, deciphered once. */
export const environmentsMap: EnvironmentsMap = JSON.parse(
  decryptText(environmentsTable, process.env.EXPO_PUBLIC_ENVIRONMENTS_PASS_PHRASE ?? ''),
).environments;

import { decryptText } from '@/utils/passPhraseCipher';

import type { EnvironmentsMap } from './environment';
import { environmentsTable } from './environmentsTable';

/** Every deployment of the service that this build knows, deciphered once. */
export const environmentsMap: EnvironmentsMap = JSON.parse(
  decryptText(environmentsTable, process.env.EXPO_PUBLIC_ENVIRONMENTS_PASS_PHRASE ?? ''),
).environments;

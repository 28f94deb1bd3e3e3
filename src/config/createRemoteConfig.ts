import { AppConstants } from '@/constants/appConstants';
import { serviceAddress } from '@/platform/network/serviceAddress';
import type { remoteConfigClient } from '@/platform/vendors/remoteConfig';
import { getOwn } from '@/utils/getOwn';
import { readAnswer, type Shape } from '@/utils/shape';

import type { Environment, EnvironmentsMap } from './environment';
import { remoteConfigDefaults } from './remoteConfigDefaults';
import { resolveServiceUrls } from './resolveServiceUrls';

/** Remote values over the built-in ones, and the environments, which are always built in. */
export function createRemoteConfig(
  client: typeof remoteConfigClient,
  environments: EnvironmentsMap,
) {
  const getDefault = (key: string) => remoteConfigDefaults[key] ?? '';

  // Every request and picture asks for the environment in force.
  let found: { address: string; environment: Environment } | undefined;

  const findEnvironment = (name: string | undefined): Environment => {
    const address = serviceAddress();
    if (found?.address === address && found.environment.name === name) return found.environment;

    const record = name === undefined ? undefined : getOwn(environments, name);
    if (name === undefined || !record) throw new Error(`env ${name} not found`);
    found = { address, environment: { ...resolveServiceUrls(record), name } };
    return found.environment;
  };

  return {
    async loadAndActivate(skipFetch = false): Promise<boolean> {
      client.setDefaults(remoteConfigDefaults);
      client.setFetchTimeout(AppConstants.REMOTE_CONFIG_TIMEOUT);
      if (skipFetch) return true;
      await client.fetch(AppConstants.REMOTE_CONFIG_CACHE_TIME);
      return client.activate();
    },

    getString: (key: string) => client.getString(key) || getDefault(key),

    /** The default applies when the text is not JSON, or not of this shape. */
    getParsedValue<Value>(key: string, shape: Shape<Value>): Value {
      try {
        return readAnswer(shape, JSON.parse(client.getString(key)));
      } catch {
        return readAnswer(shape, JSON.parse(getDefault(key)));
      }
    },

    getEnvironmentsMap: () => environments,
    getEnvironments: () => Object.keys(environments).map(findEnvironment),
    hasEnvironment: (name: string) => Object.hasOwn(environments, name),
    findEnvironment,
    findDefaultEnvironment() {
      const names = Object.keys(environments);
      return findEnvironment(names.find((name) => environments[name]?.default) ?? names[0]);
    },
  };
}

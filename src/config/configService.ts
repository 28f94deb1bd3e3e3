import { AppConstants } from '@/constants/appConstants';
import { isIOS, platformName } from '@/platform/device/device';
import { keyValueStore } from '@/platform/storage/keyValueStore';
import { flagClient } from '@/platform/vendors/flagClient';
import { guidanceAgent } from '@/platform/vendors/guidanceAgent';
import { performanceAgent } from '@/platform/vendors/performanceAgent';
import { remoteConfigClient } from '@/platform/vendors/remoteConfig';
import { getOwn } from '@/utils/getOwn';
import { dictionary, list, number, text } from '@/utils/shape';

import { buildParams } from './buildParams';
import { createFeatureFlagConfig } from './createFeatureFlagConfig';
import { createRemoteConfig } from './createRemoteConfig';
import type { Environment } from './environment';
import { environmentsMap } from './environmentsMap';
import { settingsShape, supportShape, versionsShape } from './remoteConfigDefaults';
import { SERVICE_LINE_INFO } from './serviceLineInfo';
import { applyStagingRegion } from './stagingRegion';

const storedEnvironmentKey = '@current-env';

const remoteConfig = createRemoteConfig(remoteConfigClient, environmentsMap);
const featureFlags = createFeatureFlagConfig(flagClient);

type EnvironmentListener = (name: string) => void;
type CustomValueListener = (id: string, value: unknown) => void;

const environmentListeners = new Set<EnvironmentListener>();
const customValueListeners = new Set<CustomValueListener>();
const customValues = new Map<string, unknown>();
let activeName: string | undefined;

function addListener<Listener>(listeners: Set<Listener>, listener: Listener) {
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
  };
}

const getList = (key: string) => () => remoteConfig.getParsedValue(key, list(text));

/** The one place from which the app reads its configuration, at the time of use. */
export const configService = {
  envParams: buildParams,
  featureFlags,

  /** Fetches the remote values ahead of `init`, which needs them first. */
  async preload(): Promise<void> {
    await remoteConfig.loadAndActivate(buildParams.isChinaAPK()).catch(() => {
      // The values that were fetched last, or the built-in ones, still apply.
    });
  },

  /** Runs before any screen is shown, and again after the environment has been switched. */
  async init(): Promise<void> {
    await configService.preload();

    activeName = remoteConfig.findDefaultEnvironment().name;
    if (buildParams.getBuildType() === 'private') {
      const stored = await keyValueStore.getItem(storedEnvironmentKey);
      if (typeof stored === 'string' && remoteConfig.hasEnvironment(stored)) activeName = stored;
    }

    const environment = configService.getEnv();
    await featureFlags.init(environment);
    await performanceAgent.start(environment.appdynamics);
    if (!buildParams.isAutoTestsBuild()) {
      await guidanceAgent.start(environment.walkme[platformName] ?? { appId: '', appSecret: '' });
    }
  },

  /** Fails before `init`, so no module may read an address while it loads. */
  getEnv: (): Environment =>
    applyStagingRegion(remoteConfig.findEnvironment(activeName), featureFlags.getValue),

  getAllEnvs: (): Environment[] => remoteConfig.getEnvironments(),

  async setEnv(name: string): Promise<void> {
    activeName = name;
    await keyValueStore.setItems({ [storedEnvironmentKey]: name });
    await performanceAgent.changeAppKey(configService.getEnv().appdynamics);
    for (const listener of environmentListeners) listener(name);
  },

  /** The listener gets the new name after each switch of the environment. */
  addEnvChangeListener: (listener: EnvironmentListener) =>
    addListener(environmentListeners, listener),

  get: (key: string) => remoteConfig.getString(key),

  getServiceLineInfo: (keySector: string) => getOwn(SERVICE_LINE_INFO, keySector),

  getResetPasswordUrl() {
    const url = remoteConfig.getString('url_forgot_password');
    return buildParams.isChinaAPK() ? url.replace('HVNTAVRIN', 'CHINAQX') : url;
  },
  getAppMarketUrl: () => remoteConfig.getString(isIOS ? 'url_appstore' : 'url_playstore'),

  /** The usage-events key of the China build, which reports to production wherever it runs. */
  getChinaAPKAnalyticsKey: () =>
    remoteConfig.hasEnvironment(AppConstants.PROD_ENV)
      ? remoteConfig.findEnvironment(AppConstants.PROD_ENV).China_APK_Analytics_Key
      : undefined,

  getSessionTimeoutMs: () => AppConstants.DEFAULT_INACTIVITY_PERIOD_MIN * 60 * 1000,

  getSupportItems: () => remoteConfig.getParsedValue('support', supportShape),
  getVersionsItems: () => remoteConfig.getParsedValue('versions', versionsShape),
  getSettings: () => remoteConfig.getParsedValue('settings', settingsShape),
  getKeySectorMapZeltPlus: () =>
    remoteConfig.getParsedValue('key_sector_map_zelt_plus', dictionary(text)),
  getKeyWebClientWorkflows: () =>
    remoteConfig.getParsedValue('wl_KeyWebClientWorkflow', list(number)),

  // Titles, codes and routes that the menus drop, hide or open differently.
  getTopMenuItemsIgnore: getList('commodity_markets_ignore_top'),
  getTopMenuItemsIgnoreZeltPlus: getList('commodity_markets_ignore_top_zelt_plus'),
  getLeftMenuItemsIgnore: getList('commodity_markets_ignore_left'),
  getLeftMenuItemsIgnoreZeltPlus: getList('commodity_markets_ignore_left_zeltplus'),
  getCommodityMarketsIgnoreTemplate: getList('commodity_markets_ignore_template'),
  getCommodityMarketsIgnoreTemplateZeltPlus: getList('commodity_markets_ignore_template_zeltplus'),
  getCommodityMarketsIgnoreSquareIcon: getList('commodity_markets_ignore_square_icon'),
  getCommodityMarketsCorrectFullAccessUsers: getList('commodity_markets_correct_full_access_users'),
  getCommodityMarketsIgnoreCodes: getList('commodity_markets_ignore_codes'),
  getAnalyticsIgnore: getList('analytics_ignore'),
  getAnalyticsIgnoreZeltPlus: getList('analytics_ignore_zeltplus'),
  getAnalyticsTemplateResponsive: getList('analytics_template_responsive'),
  getAnalyticsTemplateResponsiveZeltPlus: getList('analytics_template_responsive_zeltplus'),

  /** Values that the debug menu sets for this run of the app. */
  setCustomOverride(id: string, value: unknown) {
    customValues.set(id, value);
    for (const listener of customValueListeners) listener(id, value);
  },
  getCustomValue: <Value>(id: string, fallback: Value): Value =>
    customValues.has(id) ? (customValues.get(id) as Value) : fallback,
  addCustomValueListener: (listener: CustomValueListener) =>
    addListener(customValueListeners, listener),
};

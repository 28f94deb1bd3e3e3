import { AppConstants } from '@/constants/appConstants';
import { buildNumber } from '@/platform/device/device';
import { dictionary, number, orElse, record, type Shape, text } from '@/utils/shape';

import { environmentsMap } from './environmentsMap';
import { menuLists } from './menuLists';
import type { RemoteSettings, SupportInfo, VersionsInfo } from './remoteConfigTypes';

const versions: VersionsInfo = {
  ios_min: buildNumber,
  ios: buildNumber,
  android_min: buildNumber,
  android: buildNumber,
};

const support: SupportInfo = {
  email: 'support@tavrin.example',
  feedback_email: 'feedback@tavrin.example',
  phone: {
    'Asia Pacific': '+61 2 5550 0142',
    EMEA: '+44 20 7946 0142',
    'North America': '+1 212 555 0142',
  },
  hours: '24/7',
};

const settings: RemoteSettings = {
  report_size_threshold_in_MB: AppConstants.REPORT_SIZE_DEFAULT,
  user_checkout_period_in_min: AppConstants.USER_CHECKOUT_PERIOD_IN_MIN,
  user_failed_login_count: AppConstants.USER_FAILED_LOGIN_COUNT,
  workspace_max_name_length: AppConstants.WORKSPACE_MAX_NAME_LENGTH,
  workspace_max_tab_instances: AppConstants.WORKSPACE_MAX_TAB_INSTANCES,
  workspace_max_widget_instances: AppConstants.WORKSPACE_MAX_WIDGET_INSTANCES,
  workspace_save_delay: AppConstants.WORKSPACE_SAVE_DELAY,
  workspace_query_stale_time: AppConstants.WORKSPACE_QUERY_STALE_TIME,
};

/** A record of numbers. Each one that is missing or wrong gets its own default. */
const figuresOr = <Figures extends Record<string, number>>(defaults: Figures): Shape<Figures> => ({
  read(value) {
    const given = dictionary(number).read(value);
    return given && { ...defaults, ...given };
  },
});

export const versionsShape = figuresOr(versions);
export const settingsShape = figuresOr(settings);
export const supportShape = record<SupportInfo>({
  email: orElse(text, support.email),
  feedback_email: orElse(text, support.feedback_email),
  phone: orElse(dictionary(text), support.phone),
  hours: orElse(text, support.hours),
});

/** Menu sector titles whose queries name the sector differently; one stands for two sectors. */
const sectorNames = {
  'Crude Oil': 'Crude Oil',
  'EMEA Gas': 'European Gas',
  'EMEA Power': 'European Power',
  'Steel & Raw Materials': 'Steel',
  'LNG Service': 'LNG',
  'Agriculture,Rice': 'Agriculture", "Rice',
};

const records = {
  versions,
  support,
  settings,
  environments: environmentsMap,
  key_sector_map_zelt_plus: sectorNames,
  ...menuLists,
};

/** The values that apply until the service sends others. All are texts; records are JSON. */
export const remoteConfigDefaults: Record<string, string> = {
  url_support: 'https://www.tavrin.example/mobile/contact',
  url_term_of_use: 'https://www.tavrin.example/mobile/terms-of-use',
  url_privacy_policy: 'https://www.tavrin.example/privacy-policy',
  url_do_not_sell_my_data: 'https://www.tavrin.example/privacy-policy/california',
  url_cookies: 'https://www.tavrin.example/cookie-notice',
  url_playstore: 'https://play.google.com/store/apps/details?id=com.halvorn.tavrin',
  url_appstore: 'https://apps.apple.com/app/tavrin',
  url_forgot_password: 'https://identity.tavrin.example/password-reset?App=HVNTAVRIN',
  url_authorize: 'https://identity.tavrin.example/oauth2/v1/authorize',
  url_user_info: 'https://identity.tavrin.example/oauth2/v1/userinfo',
  url_issuer: 'https://identity.tavrin.example',
  powerbi_client_url: 'https://cdn.jsdelivr.net/npm/powerbi-client@2.8.0/dist/powerbi.min.js',
  powerbi_client_integrity:
    'sha384-AdaQYFWTtSRSFAbjVVkGS4JhQtPWnELMDQ5cj46ZnI0E6d/XsmJQHKEgk7y/jWrS',
  periodic_table_of_oil: 'https://www.tavrin.example/periodic-table-of-oil',
  wl_KeyWebClientWorkflow: '[30]',
  ...Object.fromEntries(
    Object.entries(records).map(([key, value]) => [key, JSON.stringify(value)]),
  ),
};

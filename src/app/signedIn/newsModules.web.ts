import { LegendList } from '@legendapp/list/react';
import { sha256 } from '@noble/hashes/sha2.js';
import { createMaterialTopTabNavigator } from '@react-navigation/material-top-tabs';

import { loginService } from '@/auth/loginService';
import { profileLoginApi } from '@/auth/profileLoginApi';
import { getAlertType } from '@/features/alerts/alertRecord';
import { NewsNavigator } from '@/features/news/screens/NewsNavigator';
import { BottomTabBar } from '@/navigation/dashboard/BottomTabBar';
import { apiClient } from '@/services/http/apiClient';
import { oktaService } from '@/services/http/oktaService';
import { toRegionalSettings } from '@/store/user/regionalSettings';
import { parseHtml } from '@/utils/parseHtml';

/** The largest modules that are needed between "Sign in" and the first cards. */
export const newsModules: (() => unknown)[] = [
  () => loginService,
  () => oktaService,
  () => profileLoginApi,
  () => apiClient,
  () => sha256,
  // The first date that a browser writes makes it load its tables of zones.
  () => toRegionalSettings({ timezoneIANA: 'UTC' }),
  () => BottomTabBar,
  () => createMaterialTopTabNavigator,
  () => NewsNavigator,
  () => LegendList,
  () => getAlertType,
  () => parseHtml('<p>&amp;</p>'),
];

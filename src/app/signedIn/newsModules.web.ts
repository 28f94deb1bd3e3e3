import { LegendList } from '@legendapp/list/react';
import { sha256 } from '@noble/hashes/sha2.js';
import { createMaterialTopTabNavigator } from '@react-navigation/material-top-tabs';
import { parseDocument } from 'htmlparser2';

import { getAlertType } from '@/features/alerts/alertRecord';
import { NewsNavigator } from '@/features/news/screens/NewsNavigator';
import { BottomTabBar } from '@/navigation/dashboard/BottomTabBar';
import { apiClient } from '@/services/http/apiClient';
import { getUTCOffset } from '@/utils/timeZones';

import { rehearseNews } from './rehearseNews';

/** The heaviest of what stands between "Sign in" and the first cards. */
export const newsModules: (() => unknown)[] = [
  () => apiClient,
  () => sha256,
  // The first date that a browser writes makes it load its tables of zones.
  () => getUTCOffset('UTC'),
  () => BottomTabBar,
  () => createMaterialTopTabNavigator,
  () => NewsNavigator,
  () => LegendList,
  () => getAlertType,
  () => parseDocument('<p>&amp;</p>'),
  () => rehearseNews(),
];

import { LegendList } from '@legendapp/list/react';
import { createMaterialTopTabNavigator } from '@react-navigation/material-top-tabs';
import { parseDocument } from 'htmlparser2';

import { NewsNavigator } from '@/features/news/screens/NewsNavigator';
import { DashboardTabs } from '@/navigation/dashboard/DashboardTabs';
import { apiClient } from '@/services/http/apiClient';
import { getUTCOffset } from '@/utils/timeZones';

/** The heaviest of what stands between "Sign in" and the first cards. */
export const newsModules: (() => unknown)[] = [
  () => apiClient,
  // The first date that a browser writes makes it load its tables of zones.
  () => getUTCOffset('UTC'),
  () => DashboardTabs,
  () => createMaterialTopTabNavigator,
  () => NewsNavigator,
  () => LegendList,
  () => parseDocument('<p>&amp;</p>'),
];

import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';

import { LoadingCover } from '@/components/feedback/LoadingCover';
import { createHeaderOptions } from '@/components/screen/createHeaderOptions';
import type { HeaderInput } from '@/components/screen/headerTypes';
import { KeyboardAvoidingView } from '@/components/screen/KeyboardAvoidingView';
import { SafeAreaViewHOC } from '@/components/screen/SafeAreaViewHOC';
import { areOutageAlertsOn } from '@/features/alerts/outageAlertsFlag';
import { useHeaderHeight } from '@/hooks/header/useHeaderHeight';
import { useLookUp } from '@/hooks/useLookUp';
import { useThemeName } from '@/hooks/useThemeName';
import type { MAIN_ROUTES } from '@/hub/names';
import { RemotePage } from '@/platform/pages/RemotePage';
import { isChinaUser } from '@/store/user/selectors';

import { getTopicQuicksight } from '../service';
import { DashboardPlaceholder } from './DashboardPlaceholder';
import { type DashboardParams, DashboardRightActions } from './DashboardRightActions';

type QuicksightParams = DashboardParams & { serviceLine: string; topic: string };
type QuicksightRoute = (typeof MAIN_ROUTES)['QuicksightPage' | 'QuickSightAlertFeed'];

declare module '@/hub/routes' {
  interface RouteParams extends Record<QuicksightRoute, QuicksightParams> {}
}

const outageKeys = ['Refined Products_Refinery Outages', 'Crude Oil_Refinery Outages'];

export function getQuicksightOptions(input: HeaderInput<QuicksightRoute>) {
  const { params } = input.route;
  const isOutages = outageKeys.includes(`${params.serviceLine}_${params.topic}`);
  return createHeaderOptions(input, {
    title: isOutages ? 'Outage' : params.Title,
    right: <DashboardRightActions hasAlert={isOutages && areOutageAlertsOn()} params={params} />,
    hasShadow: true,
  });
}

/** The dashboard of a topic, in the variant for the user's theme and country. */
function Dashboard({ route }: { route: { params: QuicksightParams } }) {
  const { serviceLine, topic, Title } = route.params;
  const marginTop = useHeaderHeight({ isHeader: true });
  const isDark = useThemeName() === 'dark';
  const isInChina = useSelector(isChinaUser);
  const [attempt, setAttempt] = useState(0);
  // An address may open only once, so each attempt asks for another.
  const { data, error } = useLookUp(
    ['quicksight', serviceLine, topic, isDark, isInChina, attempt],
    () => getTopicQuicksight(serviceLine, topic, isDark, isInChina),
  );
  const retry = () => setAttempt(attempt + 1);
  const [brokenUrl, setBrokenUrl] = useState<string>();
  const [shownUrl, setShownUrl] = useState<string>();

  return (
    <KeyboardAvoidingView iosOffset={0} style={[styles.fill, { marginTop }]}>
      {data && data.url !== brokenUrl ? (
        <>
          <RemotePage
            onError={() => setBrokenUrl(data.url)}
            onLoadEnd={() => setShownUrl(data.url)}
            testID="quicksight-dashboard"
            title={Title}
            uri={data.url}
          />
          <LoadingCover isLoading={data.url !== shownUrl} onRetry={retry} />
        </>
      ) : (
        <DashboardPlaceholder error={error} hasFailed={Boolean(error ?? data)} onRetry={retry} />
      )}
    </KeyboardAvoidingView>
  );
}

export const Quicksight = SafeAreaViewHOC(Dashboard);

const styles = StyleSheet.create({ fill: { flex: 1 } });

import { useState } from 'react';
import { createRoot } from 'react-dom/client';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { showAlert } from '@/platform/drawing/alert';
import { subscribeBackButton } from '@/platform/device/backButton';
import * as files from '@/platform/files/files';
import { keyValueStore } from '@/platform/storage/keyValueStore';
import { LocalPage, type LocalPageHandle } from '@/platform/pages/LocalPage';
import type { PageNeeds } from '@/platform/pages/pagePolicy';
import { subscribePushes } from '@/platform/push/push';
import { addReachabilityListener, forceNetworkCheck } from '@/platform/network/reachability';
import { RefreshControl } from '@/platform/drawing/RefreshControl';
import * as credentials from '@/platform/storage/secureCredentials';
import { openShareSheet } from '@/platform/otherApps/shareSheet';

/** Events that the journeys have recorded. */
const seen: unknown[] = [];
const see = (event: unknown) => void seen.push(event);

const container = document.createElement('div');
container.style.cssText = 'position: fixed; inset: 0; display: flex';
document.body.append(container);
const root = createRoot(container);

function Pulled() {
  const [refreshing, setRefreshing] = useState(false);
  const refresh = () => {
    see('refresh');
    setRefreshing(true);
    setTimeout(() => setRefreshing(false), 300);
  };
  return (
    <RefreshControl onRefresh={refresh} refreshing={refreshing}>
      <ScrollView style={styles.fill} testID="list">
        {Array.from({ length: 60 }, (_, row) => (
          <Text key={row} style={styles.row}>
            Row {row}
          </Text>
        ))}
      </ScrollView>
    </RefreshControl>
  );
}

let page: LocalPageHandle<{ answer: (value: unknown) => void }> | null = null;

const loads: number[] = [];

const showPage = (html: string, needs?: PageNeeds) =>
  root.render(
    <View style={styles.fill}>
      <LocalPage
        needs={needs}
        onError={({ message }) => see(message)}
        onLoadEnd={() => loads.push(Date.now())}
        onMessage={see}
        ref={(handle: typeof page) => {
          page = handle;
        }}
        source={{ html }}
        title="page"
      />
    </View>,
  );

const styles = StyleSheet.create({ fill: { flex: 1 }, row: { height: 48 } });

const parts = {
  seen,
  see,
  showAlert,
  subscribeBackButton,
  files,
  keyValueStore,
  credentials,
  subscribePushes,
  addReachabilityListener,
  forceNetworkCheck,
  openShareSheet,
  showList: () => root.render(<Pulled />),
  showPage,
  loads,
  callPage: (value: unknown) => page?.call('answer', value),
};

export type Parts = typeof parts;

Object.assign(window, { parts });

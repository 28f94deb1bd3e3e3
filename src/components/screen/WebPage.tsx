import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { t } from '@/i18n/t';
import { RemotePage, type RemotePageProps } from '@/platform/pages/RemotePage';
import { getWebOrigin } from '@/platform/pages/webAddress';

import { Empty } from '../feedback/Empty';
import { FailedLoad } from '../feedback/FailedLoad';
import { LoadingCover } from '../feedback/LoadingCover';

export type WebPageProps = Pick<
  RemotePageProps,
  'uri' | 'title' | 'testID' | 'injectedScript' | 'incognito' | 'onMessage' | 'onNavigate'
> & {
  /** The progress from which the page is shown; by default the loader stays until the end. */
  shownFrom?: number;
};

/** A web page, with a loader while it loads, and a retry if it fails. */
export function WebPage({ shownFrom = 1, ...page }: WebPageProps) {
  const [isLoading, setIsLoading] = useState(true);
  const [hasFailed, setHasFailed] = useState(false);
  const [attempt, setAttempt] = useState(0);

  if (!getWebOrigin(page.uri)) return <Empty message={t('common.error.noContentAvailable')} />;
  if (hasFailed) return <FailedLoad onRetry={() => setHasFailed(false)} testId="web-page-error" />;

  return (
    <View style={styles.fill}>
      <RemotePage
        {...page}
        key={attempt}
        onError={() => setHasFailed(true)}
        onLoadEnd={() => setIsLoading(false)}
        onLoadProgress={(progress) => {
          if (progress > shownFrom) setIsLoading(false);
        }}
        onLoadStart={() => setIsLoading(true)}
      />
      <LoadingCover isLoading={isLoading} onRetry={() => setAttempt(attempt + 1)} />
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });

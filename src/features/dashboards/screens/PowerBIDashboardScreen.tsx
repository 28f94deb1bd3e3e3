import { useState } from 'react';
import { StyleSheet } from 'react-native';

import { LoadingCover } from '@/components/feedback/LoadingCover';
import { KeyboardAvoidingView } from '@/components/screen/KeyboardAvoidingView';
import { useLookUp } from '@/hooks/useLookUp';
import { LocalPage, type PageFunctions } from '@/platform/pages/LocalPage';
import { MINUTE } from '@/utils/durations';

import { DashboardPlaceholder } from '../components/DashboardPlaceholder';
import { type EmbedResult, getTemplate } from '../embedPage';
import { getPowerBIConfig, type ReportPlace } from '../service';

type ReportProps = { reportId: string; workspaceId: string; section?: string; title: string };

/** The report with the given ids, if there are any. */
export function PowerBIDashboardScreen({ place, title }: { place?: ReportPlace; title: string }) {
  if (!place?.ReportID || !place.WorkspaceID) return null;
  return (
    <KeyboardAvoidingView iosOffset={0} style={styles.fill}>
      <PowerBIEmbed
        reportId={place.ReportID}
        section={place.ReportSection}
        title={title}
        workspaceId={place.WorkspaceID}
      />
    </KeyboardAvoidingView>
  );
}

function PowerBIEmbed({ reportId, workspaceId, section, title }: ReportProps) {
  const [attempt, setAttempt] = useState(0);
  const { data, error } = useLookUp(
    ['powerBIReport', reportId, workspaceId, section, attempt],
    async () => {
      const configuration = await getPowerBIConfig(reportId, workspaceId, section);
      const html = getTemplate(configuration);
      return { html, address: configuration.embedUrl, readAt: Date.now() };
    },
  );
  const retry = () => setAttempt(attempt + 1);
  const [broken, setBroken] = useState<typeof data>();
  const [shown, setShown] = useState<typeof data>();

  if (!data || data === broken)
    return (
      <DashboardPlaceholder error={error} hasFailed={Boolean(error ?? data)} onRetry={retry} />
    );
  return (
    <>
      <LocalPage<PageFunctions, EmbedResult>
        needs={{ frames: [data.address] }}
        onError={() => setBroken(data)}
        onMessage={(result) => {
          // A new token that has ended as well would be followed by others without end.
          if (result === 'tokenExpired' && Date.now() - data.readAt > MINUTE) retry();
          else (result === 'shown' ? setShown : setBroken)(data);
        }}
        scrollEnabled
        source={data}
        testID="powerbi-report"
        title={title}
      />
      <LoadingCover isLoading={data !== shown} onRetry={retry} />
    </>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });

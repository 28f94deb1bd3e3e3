import { useState } from 'react';
import { StyleSheet } from 'react-native';

import { KeyboardAvoidingView } from '@/components/screen/KeyboardAvoidingView';
import { useLookUp } from '@/hooks/useLookUp';
import { LocalPage } from '@/platform/pages/LocalPage';

import { DashboardPlaceholder } from '../components/DashboardPlaceholder';
import { getTemplate } from '../embedPage';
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
  const { data, isError } = useLookUp(
    ['powerBIReport', reportId, workspaceId, section],
    async () => {
      const configuration = await getPowerBIConfig(reportId, workspaceId, section);
      return { html: getTemplate(configuration), address: configuration.embedUrl };
    },
  );
  const [broken, setBroken] = useState<typeof data>();

  if (!data || data === broken)
    return <DashboardPlaceholder hasFailed={isError || Boolean(data)} />;
  return (
    <LocalPage
      needs={{ frames: [data.address] }}
      onError={() => setBroken(data)}
      // The page only sends a message if the library could not be loaded or had a wrong hash.
      onMessage={() => setBroken(data)}
      scrollEnabled
      source={data}
      testID="powerbi-report"
      title={title}
    />
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });

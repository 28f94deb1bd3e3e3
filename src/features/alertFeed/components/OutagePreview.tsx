import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';

import { Text } from '@/components/text/Text';
import type { AlertFeedItem } from '@/features/alerts/feed/types';
import { useDateFormatByCulture } from '@/hooks/useDateFormatByCulture';
import { t } from '@/i18n/t';
import { getOutageConfig } from '@/store/menu/selectors';

import { openOutages } from '../openFromFeed';
import { getManageRow, type PreviewProps } from './previewActions';
import { PreviewCard } from './PreviewCard';

export type OutagePreviewProps = PreviewProps & { item: AlertFeedItem<'WRD-OUTAGES-YIELDS'> };

export function OutagePreview({ item, ...preview }: OutagePreviewProps) {
  const dashboard = useSelector(getOutageConfig);
  const start = item.notification.effectiveStartDate;
  const title = start ? t('alertFeed.startDate') : t('outagesCardPreview.createdDate');
  const time = useDateFormatByCulture(start ?? item.createdTimestamp, { postfixFormat: 'HH:mm' });

  const open = () => {
    preview.onDismiss?.();
    openOutages(dashboard?.route);
  };

  return (
    <PreviewCard
      isAlertFeed={preview.isAlertFeed}
      linkItems={[
        { translate: 'outagesCardPreview.view', icon: 'eye', callback: open },
        getManageRow('outagesCardPreview.manage', 'outages', preview),
      ]}
    >
      <Text testId="outage-item-title" type="header">
        {t('alertFeed.refineryOutages')}
      </Text>
      <Text brandColor="fadeText" style={styles.date}>
        {`${title}: ${time}`}
      </Text>
    </PreviewCard>
  );
}

const styles = StyleSheet.create({ date: { marginTop: 10, marginBottom: 20 } });

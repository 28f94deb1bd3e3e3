import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';

import { Text } from '@/components/text/Text';
import { AppConstants } from '@/constants/appConstants';
import type { AlertFeedItem } from '@/features/alerts/feed/types';
import { t } from '@/i18n/t';
import { getOutageConfig } from '@/store/menu/selectors';
import { dayjs } from '@/utils/dayjs';

import { openOutages } from '../openFromFeed';
import { getManageRow, type PreviewProps } from './previewActions';
import { PreviewCard } from './PreviewCard';

export type OutagePreviewProps = PreviewProps & { item: AlertFeedItem<'WRD-OUTAGES-YIELDS'> };

export function OutagePreview({ item, ...preview }: OutagePreviewProps) {
  const dashboard = useSelector(getOutageConfig);
  const start = item.notification.effectiveStartDate ?? item.createdTimestamp;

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
        {`${t('outagesCardPreview.createdDate')}: ${dayjs(start).format(AppConstants.OUTAGE_DATE_FORMAT)}`}
      </Text>
    </PreviewCard>
  );
}

const styles = StyleSheet.create({ date: { marginTop: 10, marginBottom: 20 } });

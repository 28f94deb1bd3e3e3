import { StyleSheet, View } from 'react-native';

import { PanelView } from '@/components/rows/PanelView';
import { ScrollTags } from '@/components/text/ScrollTags';
import { Text } from '@/components/text/Text';
import { AppConstants } from '@/constants/appConstants';
import type { OutageNotification } from '@/features/alerts/feed/types';
import { useDateFormatByCulture } from '@/hooks/useDateFormatByCulture';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { t } from '@/i18n/t';
import { metrics } from '@/theme/metrics';
import { formatOnDevice } from '@/utils/formatPattern';

import { describeOutage } from '../feedRecords';

type OutageFeedItemProps = {
  outage: OutageNotification;
  disabled: boolean;
  onPress: () => void;
  onLongPress?: () => void;
};

const formatDay = (date = '') => formatOnDevice(date, AppConstants.CALC_DATE_INPUT_FORMAT);

/** The units of a refinery that are down, and for how long. */
export function OutageFeedItem({ outage, ...press }: OutageFeedItemProps) {
  const styles = useThemeStyle(styleCreator);
  const start = useDateFormatByCulture(outage.effectiveStartDate, { postfixFormat: 'HH:mm' });
  const { capacity, production, runs } = describeOutage(outage);
  const unit = outage.unit ? ` (${outage.unit}):` : '';
  const refineries = outage.refineryName?.split('|').filter(Boolean) ?? [];
  const blocks = [
    ['capacity', `${t('alertFeed.capacityAffected')}${unit}`, capacity],
    ['production-impacted', `${t('alertFeed.productionImpacted')}${unit}`, production],
    ['run-changes', `${t('alertFeed.crudeRunsImpacted')}${unit}`, runs],
    ['start-date', t('alertFeed.startDate'), formatDay(outage.effectiveStartDate)],
    ['end-date', t('alertFeed.endDate'), formatDay(outage.effectiveEndDate)],
  ].filter(([, , text]) => text);

  return (
    <PanelView {...press} style={styles.card} testId="outage-item">
      <Text numberOfLines={2} style={styles.title} testId="outage-title" type="header">
        {t('alertFeed.refineryOutages')}
      </Text>
      {refineries.length > 0 && <ScrollTags tags={refineries} />}
      {blocks.map(([name, title, text]) => (
        <View key={name}>
          <Text
            brandColor="label"
            numberOfLines={2}
            style={styles.subTitle}
            testId={`${name}-title`}
            type="header"
          >
            {title}
          </Text>
          <Text>{text}</Text>
        </View>
      ))}
      <Text brandColor="fadeText" numberOfLines={1} testId="time-stamp" type="small">
        {start}
      </Text>
    </PanelView>
  );
}

const styleCreator = () =>
  StyleSheet.create({
    card: { gap: metrics.gridStep, padding: 2 * metrics.gridStep },
    title: { fontSize: 16 },
    title_$tablet: { fontSize: 18 },
    subTitle: { fontSize: 14 },
  });

import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';

import { Icon } from '@/components/pictures/Icon';
import { PanelView } from '@/components/rows/PanelView';
import { ScrollTags } from '@/components/text/ScrollTags';
import { Text } from '@/components/text/Text';
import { AppConstants } from '@/constants/appConstants';
import { cardStyles, DocumentCardFooter } from '@/features/documents/components/DocumentCard';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import { useAppColors } from '@/hooks/useAppColors';
import { useClock } from '@/hooks/useNow';
import { useShare } from '@/hooks/useShare';
import { t } from '@/i18n/t';
import { openPageLink } from '@/platform/pages/pageLinks';
import { isWebAddress } from '@/platform/pages/webAddress';
import { shareEvent } from '@/services/share/shareLink';
import { trackUpcomingEventsAnalyticsUsage } from '@/services/usage/articleEvents';
import { getPreferences } from '@/store/user/getPreferences';
import { metrics } from '@/theme/metrics';
import { getDistanceToStart } from '@/utils/dateRanges';
import { readDate } from '@/utils/readDate';

import type { AnalyticsEvent } from '../service';

/** The card of an event; a press opens the event's own page. */
export function AnalyticsEventItem({ item }: { item: AnalyticsEvent }) {
  const { Title, Link, Location, Commodity, Type = '', EventStartDate = '' } = item;
  const colors = useAppColors();
  const { isTablet } = useTabletContext();
  const share = useShare(() => shareEvent(item));
  const preferences = useSelector(getPreferences);
  const start = readDate(EventStartDate);
  const distance = useClock((now) =>
    Number.isNaN(start) ? '' : getDistanceToStart(start, preferences, now),
  );

  const open = () => {
    void trackUpcomingEventsAnalyticsUsage(AppConstants.UPCOMING_EVENTS, item);
    if (isWebAddress(Link)) openPageLink(Link);
  };

  return (
    <PanelView onPress={open} style={styles.card} testId="event-item">
      <Text
        accessibilityHint={AppConstants.DOUBLE_TAP_TO_ACTIVATE}
        numberOfLines={2}
        style={[styles.title, isTablet && styles.tabletTitle]}
        testId="event-title"
        type="header"
      >
        {Title}
      </Text>
      {!!Location && <ScrollTags tags={[Location]} />}
      <Text brandColor="bodyText" numberOfLines={2} testId="event-commodity" type="body">
        {`${t('events.commodity')}: ${Commodity.join(', ')}`}
      </Text>
      <Text brandColor="bodyText" numberOfLines={2} testId="event-type" type="body">
        {`${t('events.type')}: ${Type}`}
      </Text>
      <DocumentCardFooter date={distance}>
        <Icon
          accessibilityLabel="share"
          accessibilityValue={{ text: Title }}
          color={colors.label}
          containerStyle={cardStyles.button}
          name="Tavrin/share"
          onPress={share}
          size={isTablet ? 24 : 20}
          testId="share-button"
        />
      </DocumentCardFooter>
    </PanelView>
  );
}

const step = metrics.gridStep;
const styles = StyleSheet.create({
  card: { marginBottom: 2 * step, padding: 2 * step, gap: 0.75 * step },
  title: { lineHeight: 22 },
  tabletTitle: { fontSize: 18 },
});

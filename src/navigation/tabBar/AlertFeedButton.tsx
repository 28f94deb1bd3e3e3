import { View } from 'react-native';
import { useSelector } from 'react-redux';

import { getUnreadCount } from '@/features/alerts/feed/slice';
import { t } from '@/i18n/t';

import { getSpokenTitle } from '../menu/getSpokenTitle';
import { TabBarButton, type TabBarButtonProps } from './TabBarButton';

type AlertFeedButtonProps = Omit<TabBarButtonProps, 'testId' | 'iconName' | 'label'>;

/** The button of the alert feed, with a mark while there are unread notifications. */
export function AlertFeedButton(props: AlertFeedButtonProps) {
  const hasUnread = useSelector(getUnreadCount) > 0;
  const label = t('bottomNavigationMenu.alertFeed');

  return (
    <TabBarButton
      {...props}
      accessibilityLabel={getSpokenTitle(label, hasUnread)}
      iconName="Tavrin/tab_alerts_feed"
      label={label}
      testId="tab-button-alerts-feed"
    >
      {hasUnread && <View style={props.style.tabBadgeContainer} />}
    </TabBarButton>
  );
}

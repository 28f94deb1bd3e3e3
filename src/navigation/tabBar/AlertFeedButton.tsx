import { View } from 'react-native';

import { t } from '@/i18n/t';

import { getSpokenTitle } from '../menu/getSpokenTitle';
import { navigationParts } from '../registry';
import { TabBarButton, type TabBarButtonProps } from './TabBarButton';

type AlertFeedButtonProps = Omit<TabBarButtonProps, 'testId' | 'iconName' | 'label'>;

/** The way to the alert feed, marked while it holds something unread. */
export function AlertFeedButton(props: AlertFeedButtonProps) {
  const hasUnread = navigationParts.useUnreadAlertCount() > 0;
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

import { ScrollView, StyleSheet } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useDispatch } from 'react-redux';

import { ActionButton } from '@/components/buttons/ActionButton';
import { ActionButtonType } from '@/components/buttons/actionButtonTypes';
import { Empty } from '@/components/feedback/Empty';
import { Loader } from '@/components/feedback/Loader';
import { Text } from '@/components/text/Text';
import { AppConstants } from '@/constants/appConstants';
import { t } from '@/i18n/t';
import { analytics } from '@/services/analytics/analytics';
import { setChatData } from '@/store/menu/slice';
import { metrics } from '@/theme/metrics';

import { useChatDisclaimer } from '../../useChatDisclaimer';
import { DisclaimerSection } from './DisclaimerSection';

/** The terms that are shown before each chat, and what the chat offers this user. */
export function Disclaimer() {
  const dispatch = useDispatch();
  const {
    chatDisclaimerContent: sections = [],
    isChatDisclaimerLoading,
    isChatDisclaimerError,
    retry,
  } = useChatDisclaimer();

  const accept = () => {
    void analytics.logEvent(AppConstants.EVENT_ASK_AI, { interaction_detail: 'Ask a Question' });
    const titles = new Set(sections.map(({ title }) => title).filter(Boolean));
    dispatch(setChatData({ disclaimerAcceptance: true, chatContentTypes: [...titles] }));
  };

  if (isChatDisclaimerLoading) return <Loader style={styles.fill} />;
  if (isChatDisclaimerError) {
    return (
      <Empty
        buttonText={t('common.error.retry')}
        message={t('chat.disclaimer.error')}
        onPress={retry}
        testId="disclaimer-error"
      />
    );
  }

  return (
    <>
      <ScrollView bounces={false} contentContainerStyle={styles.content}>
        <Text isBold isHeaderView style={styles.heading}>
          {t('chat.disclaimer.header')}
        </Text>
        <Text style={styles.paragraph} type="body">
          {t('chat.disclaimer.preMessage')}
        </Text>
        <Text brandColor="bodyText" style={styles.paragraph} type="body">
          {t('chat.disclaimer.message')}
        </Text>
        <Text isHeaderView style={styles.subHeading} type="header">
          {t('chat.disclaimer.subHeader')}
        </Text>
        {sections.map((section, place) => (
          <DisclaimerSection key={place} {...section} />
        ))}
        <Text brandColor="bodyText" style={styles.paragraph} type="body">
          {t('chat.disclaimer.postMessage')}
        </Text>
      </ScrollView>
      <SafeAreaView edges={['bottom']} style={styles.bar}>
        <ActionButton
          onPress={accept}
          testId="accept"
          title={t('chat.disclaimer.accept')}
          type={ActionButtonType.Danger}
        />
      </SafeAreaView>
    </>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  content: { padding: 2 * metrics.gridStep },
  heading: { fontSize: 21 },
  subHeading: { marginTop: 20, marginBottom: metrics.gridStep / 2 },
  paragraph: { marginTop: 2 * metrics.gridStep, lineHeight: 20 },
  bar: { flexDirection: 'row', padding: 2 * metrics.gridStep },
});

import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';

import chatPage from '@/../assets/pages/chat.html';
import { FailedLoad } from '@/components/feedback/FailedLoad';
import { Loader } from '@/components/feedback/Loader';
import { KeyboardAvoidingView } from '@/components/screen/KeyboardAvoidingView';
import { AppConstants } from '@/constants/appConstants';
import { t } from '@/i18n/t';
import { LocalPage } from '@/platform/pages/LocalPage';
import { analytics } from '@/services/analytics/analytics';
import { setChatData } from '@/store/menu/slice';

import type { ChatChartData } from '../../chatPageTypes';
import { actOnPageMessage } from '../../pageActions';
import { readPageMessage } from '../../readPageMessage';
import { VaveZEChartSectors } from '../../sectors';
import { useChatPage } from '../../useChatPage';
import { AnswerChart } from './AnswerChart';
import { ChatSearchInput } from './ChatSearchInput';
import { useFollowEnd } from './useFollowEnd';

const START_HEIGHT = 600;

/** The conversation about one sector, with the bar for the next question. */
export function VaveZEWebView({ sector }: { sector: string }) {
  const dispatch = useDispatch();
  const { page, needs, init, renewToken, sendMessage } = useChatPage(sector);
  const { list, listProps, followEnd } = useFollowEnd();
  const [status, setStatus] = useState<'loading' | 'ready' | 'failed'>('loading');
  const [chartData, setChartData] = useState<ChatChartData>();
  const [height, setHeight] = useState(START_HEIGHT);
  const hasCharts = VaveZEChartSectors.includes(sector);

  const handleLoadEnd = () => {
    init();
    setChartData(undefined);
    setStatus('ready');
  };

  const handleMessage = (posted: unknown) => {
    const message = readPageMessage(posted);
    if (message === undefined) return;
    if (typeof message === 'number') setHeight(message);
    else if (message.type === 'tokenNeeded') void renewToken();
    else if (message.type === 'conversation') dispatch(setChatData({ conversation: message.data }));
    else if (message.type === 'setHeight') setHeight(message.data.heightContainer);
    else if (message.type === 'lightChart') {
      setChartData(message.data.chartData);
      setHeight((last) => message.data.heightContainer ?? last);
    } else actOnPageMessage(message);
  };

  const ask = (question: string) => {
    setChartData(undefined);
    followEnd();
    sendMessage(question);
    void analytics.logEvent(AppConstants.EVENT_ASK_AI, {
      interaction_type: 'question',
      ai_question_type: 'user defined',
      ai_question: question,
    });
  };

  if (status === 'failed')
    return <FailedLoad onRetry={() => setStatus('loading')} testId="chat-error" />;

  const conversation = (
    <LocalPage
      needs={needs}
      onError={() => setStatus('failed')}
      onLoadEnd={handleLoadEnd}
      onMessage={handleMessage}
      ref={page}
      scrollEnabled={!hasCharts}
      source={chatPage}
      style={hasCharts ? { height } : undefined}
      testID="chat-page"
      title={t('chat.header')}
    />
  );

  return (
    <KeyboardAvoidingView iosOffset={40} style={styles.fill}>
      <View style={styles.fill}>
        {hasCharts ? (
          <ScrollView {...listProps} ref={list}>
            {conversation}
            {chartData && <AnswerChart chartData={chartData} />}
          </ScrollView>
        ) : (
          conversation
        )}
        {status === 'loading' && <Loader style={StyleSheet.absoluteFill} />}
      </View>
      <ChatSearchInput disabled={status === 'loading'} onSubmit={ask} />
    </KeyboardAvoidingView>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });

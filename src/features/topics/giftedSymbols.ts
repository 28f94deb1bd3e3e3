import { call, put, select, takeEvery } from 'typed-redux-saga';

import { showGiftedNotice } from '@/features/charts/pageNotices';
import { getStore } from '@/hub/appStore';
import { TOPIC_PAGE_TABS } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';
import {
  getDayMonthsAgo,
  getSymbolHighcharts,
  isGiftedSymbolCode,
} from '@/records/prices/symbolHistory';

import {
  addRemoveChartSymbol,
  resetSelectedSymbol,
  setChartSelectorState,
  setLocalChartSelectionChange,
} from './actions';
import { createTopicPageSelectors } from './selectors';
import { ChartSelectorState } from './types';

const CHECKED_MONTHS = 6;

/** A failure says nothing about the user's rights. */
const isRestricted = (code: string) =>
  getSymbolHighcharts({ code, fromDate: getDayMonthsAgo(CHECKED_MONTHS) }).then(
    ({ historyCode }) => isGiftedSymbolCode(historyCode),
    () => false,
  );

/** Removes a symbol from the chart again if the user may not see its history. */
function* checkGiftSymbolPlottedWorker(plotted: { id: string; gridId: string; symbol: string }) {
  if (!(yield* call(isRestricted, plotted.symbol))) return true;
  yield* put(resetSelectedSymbol(plotted));
  showGiftedNotice(plotted.symbol);
  return false;
}

function showChartUpdated(id: string) {
  function onPress() {
    getStore().dispatch(setChartSelectorState({ id, value: ChartSelectorState.off }));
    NavigationService.navigate(TOPIC_PAGE_TABS.Chart);
  }
  NavigationService.getNotificationManager()?.show({
    message: t('topicPage.notification.chartUpdated'),
    actions: [{ title: t('topicPage.notification.view'), onPress }],
  });
}

export function* giftedSymbolChartSaga() {
  yield* takeEvery(addRemoveChartSymbol, function* ({ payload }) {
    const isAdded = yield* select(
      createTopicPageSelectors(payload.id).isSymbolSelected(payload.symbol),
    );
    if (isAdded && (yield* checkGiftSymbolPlottedWorker(payload))) showChartUpdated(payload.id);
  });

  yield* takeEvery(setLocalChartSelectionChange, function* ({ payload }) {
    const { id, gridId, previousValues, newValues } = payload;
    const [symbol, ...others] = newValues.filter((value) => !previousValues.includes(value));
    if (symbol && others.length === 0 && newValues.length > previousValues.length) {
      yield* checkGiftSymbolPlottedWorker({ id, gridId, symbol });
    }
  });
}

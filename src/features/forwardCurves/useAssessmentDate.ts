import { type RefObject, useRef, useState } from 'react';

import { reportFailure } from '@/features/charts/pageNotices';
import { useOffers } from '@/features/charts/useOffers';
import { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';
import type { LocalPageHandle } from '@/platform/pages/LocalPage';

import { type Day, type DayRange, listDatedSymbols } from './curveDays';
import { getCurveAssessDateAndHolidays } from './loads';
import type { ForwardCurveFunctions } from './pageTypes';

function showUnavailable(symbol: string) {
  const notices = NavigationService.getNotificationManager();
  notices?.show({
    type: 'secondary',
    message: t('forwardCurve.symbolSearch.error', { symbol }),
    actions: [{ title: t('common.ok'), onPress: () => notices.hide() }],
  });
}

/** Asks the user for the days of a curve that was found in the page's search, and plots it. */
export function useAssessmentDate(page: RefObject<LocalPageHandle<ForwardCurveFunctions> | null>) {
  const [lookUpCount, setLookUpCount] = useState(0);
  const isSeries = useRef(false);
  const offers = useOffers();

  const createPlot =
    (isCompared: boolean) =>
    (range: DayRange, holidays: readonly Day[], curveCode: string, isLatest: boolean) => {
      const symbols = listDatedSymbols(curveCode, range, holidays);
      const dated = isCompared ? symbols.shift() : symbols.pop();
      const first = isLatest ? curveCode : dated;
      if (first) page.current?.call('symbolAnchoreSymbol', first);
      if (symbols.length > 0) page.current?.call('setSymbolRange', symbols);
    };

  async function chooseDays(curveCode: string, name?: string) {
    if (curveCode.includes('_')) {
      page.current?.call('symbolDate');
      return;
    }
    const isCompared = isSeries.current;
    const curve = { symbol: curveCode, isAnchor: !isCompared };
    offers.press({ ...curve, name: name || curveCode });
    setLookUpCount((count) => count + 1);
    const found = await getCurveAssessDateAndHolidays(curveCode).catch((error: unknown) => {
      reportFailure(error);
      return 'failed' as const;
    });
    setLookUpCount((count) => count - 1);
    if (found === 'failed') return;
    if (!found) {
      showUnavailable(curveCode);
      return;
    }
    offers.offer(curve, (sheet) =>
      NavigationService.getOverlayManager()?.show({
        id: Overlays.ForwardCurveCalendarSheet,
        params: {
          ...sheet,
          title: t('forwardCurve.datePicker.title'),
          curveCode,
          assessDate: found.curveCodeAssessDate,
          curveCodeHolidays: found.curveCodeHolidays,
          handleSelectDateConfirm: createPlot(isCompared),
        },
      }),
    );
  }

  return {
    isLookingUp: lookUpCount > 0,
    chooseDays,
    setIsSeries(value: boolean) {
      isSeries.current = value;
    },
    setIsCovered: offers.setIsCovered,
  };
}

import { type RefObject, useRef, useState } from 'react';

import { reportFailure } from '@/features/charts/pageNotices';
import { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { getPlace, openFrom } from '@/hub/place';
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
  const [isLookingUp, setIsLookingUp] = useState(false);
  const isSeries = useRef(false);
  const turn = useRef<object>(undefined);

  function plot(range: DayRange, holidays: readonly Day[], curveCode: string, isLatest: boolean) {
    const symbols = listDatedSymbols(curveCode, range, holidays);
    const dated = isSeries.current ? symbols.shift() : symbols.pop();
    const first = isLatest ? curveCode : dated;
    if (first) page.current?.call('symbolAnchoreSymbol', first);
    if (symbols.length > 0) page.current?.call('setSymbolRange', symbols);
  }

  async function chooseDays(curveCode: string) {
    if (curveCode.includes('_')) {
      page.current?.call('symbolDate');
      return;
    }
    const place = getPlace();
    const own = {};
    turn.current = own;
    setIsLookingUp(true);
    const found = await getCurveAssessDateAndHolidays(curveCode).catch((error: unknown) => {
      if (turn.current === own) reportFailure(error);
      return 'failed' as const;
    });
    if (turn.current !== own) return;
    setIsLookingUp(false);
    if (found === 'failed') return;
    if (!found) {
      showUnavailable(curveCode);
      return;
    }
    openFrom(place, curveCode, () =>
      NavigationService.getOverlayManager()?.show({
        id: Overlays.ForwardCurveCalendarSheet,
        params: {
          title: t('forwardCurve.datePicker.title'),
          curveCode,
          assessDate: found.curveCodeAssessDate,
          curveCodeHolidays: found.curveCodeHolidays,
          handleSelectDateConfirm: plot,
        },
      }),
    );
  }

  return {
    isLookingUp,
    chooseDays,
    setIsSeries(value: boolean) {
      isSeries.current = value;
    },
  };
}

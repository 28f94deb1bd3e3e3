import { useEffect, useEffectEvent } from 'react';

import { eventBus } from '@/hub/eventBus';
import type { PriceSymbol } from '@/records/prices/types';
import { isPriceItemData, type RealtimePriceItem } from '@/services/realtime/realtimeItems';
import { isCorrection } from '@/store/updateSymbolDataHelper';
import { debounce } from '@/utils/debounce';
import { readDay } from '@/utils/readDate';

type LivePriceRowsOptions = {
  isOn?: boolean;
  getRows: () => readonly PriceSymbol[];
  /** Puts a new price into its rows. */
  onPrice: (item: RealtimePriceItem) => void;
  /** Reads the rows again: a change that they show counts from a price that was corrected. */
  onCorrected: () => void;
  /** Called when rows have moved on to another day. */
  onNewDay?: () => void;
};

/** Corrections and the first prices of a day come in bursts, which are answered once. */
const QUIET_TIME = 500;

/** Passes the live prices on to a list whose screen has subscribed to them. */
export function useLivePriceRows({
  isOn = true,
  getRows,
  onPrice,
  onCorrected,
  onNewDay,
}: LivePriceRowsOptions) {
  const readAgain = useEffectEvent(() => onCorrected());
  const turnDay = useEffectEvent(() => onNewDay?.());
  const receive = useEffectEvent(
    (item: RealtimePriceItem, later: { readAgain: () => void; turnDay: () => void }) => {
      const rows = getRows().filter((row) => row.Symbol === item.symbol);
      if (rows.some((row) => isCorrection(row, item))) {
        later.readAgain();
        return;
      }
      const day = readDay(item.dateTime);
      if (rows.some((row) => day > readDay(row.AssessmentDate))) later.turnDay();
      onPrice(item);
    },
  );

  useEffect(() => {
    if (!isOn) return undefined;
    const later = {
      readAgain: debounce(() => readAgain(), QUIET_TIME),
      turnDay: debounce(() => turnDay(), QUIET_TIME),
    };
    const stop = eventBus.addItemListener((item) => {
      if (isPriceItemData(item)) receive(item, later);
    });
    return () => {
      stop();
      later.readAgain.cancel();
      later.turnDay.cancel();
    };
  }, [isOn]);
}

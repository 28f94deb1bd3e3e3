import { useEffect, useEffectEvent } from 'react';

import { eventBus } from '@/hub/eventBus';
import type { PriceSymbol } from '@/records/prices/types';
import { isPriceItemData, type RealtimePriceItem } from '@/services/realtime/realtimeItems';
import { isCorrection } from '@/store/updateSymbolDataHelper';
import { debounce } from '@/utils/debounce';

type LivePriceRowsOptions = {
  isOn?: boolean;
  getRows: () => readonly PriceSymbol[];
  /** Puts a new price into its rows. */
  onPrice: (item: RealtimePriceItem) => void;
  /** Reads the rows again: a change that they show counts from a price that was corrected. */
  onCorrected: () => void;
};

/** Corrections come in bursts, after which the rows are read once. */
const QUIET_TIME = 500;

/** Passes the live prices on to a list whose screen has subscribed to them. */
export function useLivePriceRows({
  isOn = true,
  getRows,
  onPrice,
  onCorrected,
}: LivePriceRowsOptions) {
  const readAgain = useEffectEvent(() => onCorrected());
  const receive = useEffectEvent((item: RealtimePriceItem, readLater: () => void) => {
    const isOld = getRows().some((row) => row.Symbol === item.symbol && isCorrection(row, item));
    if (isOld) readLater();
    else onPrice(item);
  });

  useEffect(() => {
    if (!isOn) return undefined;
    const readLater = debounce(() => readAgain(), QUIET_TIME);
    const stop = eventBus.addItemListener((item) => {
      if (isPriceItemData(item)) receive(item, readLater);
    });
    return () => {
      stop();
      readLater.cancel();
    };
  }, [isOn]);
}

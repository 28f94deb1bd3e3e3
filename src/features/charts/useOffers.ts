import { useEffect, useState } from 'react';

import { getPlace, openFrom, type Place } from '@/hub/place';

/** A series that was found in the page, and whether it becomes the anchor or is compared with it. */
export type FoundSeries = { symbol: string; isAnchor: boolean };

/** What the sheet of an offer takes beside its own content. */
export type OfferSheet = {
  /** What the user knows the series by. */
  name: string;
  /** Call it when the sheet has gone. */
  onEnd: () => void;
};

type Press = { symbol: string; name: string; place: Place };
type Offer = Press & { open: (sheet: OfferSheet) => void };

/** There is one anchor, so the last one that was pressed counts. */
const getId = ({ symbol, isAnchor }: FoundSeries) => (isAnchor ? '' : symbol);

function createOffers() {
  const pressed = new Map<string, Press>();
  const offers = new Map<string, Offer>();
  let isCovered = false;
  let isOpen = false;

  function openNext() {
    const [next] = offers;
    if (!next || isCovered || isOpen) return;
    const [id, { name, place, open }] = next;
    offers.delete(id);
    openFrom(place, name, () => {
      isOpen = true;
      open({ name, onEnd });
    });
    openNext();
  }

  function onEnd() {
    isOpen = false;
    openNext();
  }

  return {
    /** Call it in the press itself, since what it asks for comes later. */
    press({ name, ...found }: FoundSeries & { name: string }) {
      // No sheet can lie over the page now, but that of an earlier press may open at any moment, and
      // must not pass for the place of this one.
      isOpen = false;
      const [earlier] = [...offers.values(), ...pressed.values()];
      const place = earlier?.place ?? getPlace();
      offers.delete(getId(found));
      pressed.set(getId(found), { symbol: found.symbol, name, place });
    },
    /** Opens the sheet when its turn has come. */
    offer(found: FoundSeries, open: Offer['open']) {
      const id = getId(found);
      const press = pressed.get(id);
      if (press?.symbol !== found.symbol) return;
      pressed.delete(id);
      offers.set(id, { ...press, open });
      openNext();
    },
    /** Whether a dialog of the page is open. */
    setIsCovered(value: boolean) {
      isCovered = value;
      openNext();
    },
    clear() {
      pressed.clear();
      offers.clear();
    },
  };
}

/**
 * The sheets in which the user says how a found series is plotted. On a slow line he may have pressed
 * several before the first one comes, so each waits until the one before has closed, and until he has
 * left the dialog in which he is typing.
 */
export function useOffers() {
  const [offers] = useState(createOffers);
  useEffect(() => offers.clear, [offers]);
  return offers;
}

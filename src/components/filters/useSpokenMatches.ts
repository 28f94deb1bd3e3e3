import { useEffect, useEffectEvent } from 'react';
import { useDispatch } from 'react-redux';

import { useAccessibility } from '@/hooks/accessibility/useAccessibility';
import { t } from '@/i18n/t';
import { speakText } from '@/store/speakText';

type SpokenMatches = {
  /** False until the user has searched. */
  isSearching: boolean;
  /** The text whose matches are listed. A change of it, or of the items, is announced. */
  searchText: string;
  items: unknown;
  /** The text as it is read out. */
  term?: string;
  countMatches: () => number;
};

/** One announcement for a burst of changes. */
const DELAY = 50;

/** Lets a screen reader say how many matches a search has. */
export function useSpokenMatches({
  isSearching,
  searchText,
  items,
  term = searchText,
  countMatches,
}: SpokenMatches) {
  const dispatch = useDispatch();
  const [isScreenReaderOn] = useAccessibility();
  const isSpoken = isScreenReaderOn && isSearching;

  const speak = useEffectEvent(() => {
    const count = countMatches();
    const values = { count, searchCount: count, searchTerm: term };
    dispatch(speakText(t('common.searchResultsFound', values)));
  });

  useEffect(() => {
    if (!isSpoken) return;
    const timer = setTimeout(() => speak(), DELAY);
    return () => clearTimeout(timer);
  }, [isSpoken, searchText, items]);
}

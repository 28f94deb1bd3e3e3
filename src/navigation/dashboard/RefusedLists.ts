import { useEffect, useState } from 'react';

import { useAddBookmark } from '@/features/bookmarks/useAddBookmark';
import { useAddToWatchlist } from '@/features/watchlists/useAddToWatchlist';
import { useTopic } from '@/hooks/useTopic';

/**
 * Asks again for new lists that the service has refused after their forms had closed, one after the
 * other.
 */
export function RefusedLists() {
  const { onListRefused } = useAddBookmark();
  const { onAddToNewPress } = useAddToWatchlist();
  const [questions, setQuestions] = useState<(() => void)[]>([]);
  const [ask] = questions;
  useEffect(() => ask?.(), [ask]);

  const add = (question: () => void) => setQuestions((waiting) => [...waiting, question]);
  const onDismiss = () => setQuestions(([, ...waiting]) => waiting);

  useTopic('bookmark-list-refused', ({ name, article }) =>
    add(() => onListRefused({ name, onDismiss }, article)),
  );
  useTopic('watchlist-refused', ({ name, codes }) => {
    const symbols = codes.map((code) => ({ Symbol: code }));
    const refused = { name, onDismiss };
    add(() => onAddToNewPress(symbols, undefined, { refused, navigateToWatchlistRoute: false }));
  });

  return null;
}

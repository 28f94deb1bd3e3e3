import { useEffect, useState } from 'react';

import { useAddBookmark } from '@/features/bookmarks/useAddBookmark';
import { useAddToWatchlist } from '@/features/watchlists/useAddToWatchlist';
import { useTopic } from '@/hooks/useTopic';
import { isTyping } from '@/platform/accessibility/dialogFocus';

/** How often to look whether the user has left the field in which they type. */
const PAUSE = 300;

/**
 * Asks again for new lists that the service has refused after their forms had closed, one after the
 * other. Waits until `isFree`, when the first screen has its content, and until nobody types.
 */
export function RefusedLists({ isFree }: { isFree: boolean }) {
  const { onListRefused } = useAddBookmark();
  const { onAddToNewPress } = useAddToWatchlist();
  const [questions, setQuestions] = useState<(() => void)[]>([]);
  const [ask] = isFree ? questions : [];
  useEffect(() => {
    if (!ask) return undefined;
    const timer = setInterval(() => {
      if (isTyping()) return;
      clearInterval(timer);
      ask();
    }, PAUSE);
    return () => clearInterval(timer);
  }, [ask]);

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

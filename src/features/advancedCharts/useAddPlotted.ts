import type { ListedSymbol } from '@/features/watchlists/slice';
import { useAddToWatchlist } from '@/features/watchlists/useAddToWatchlist';
import { BottomOffset } from '@/theme/metrics';

/** Returns the function that adds a price of a chart to a watchlist. The chart stays open. */
export function useAddPlotted() {
  const { onAddToWatchlist } = useAddToWatchlist();
  return (symbol: ListedSymbol) =>
    onAddToWatchlist(symbol, BottomOffset.small, {
      navigateBackOnCancel: true,
      navigateToWatchlistRoute: false,
    });
}

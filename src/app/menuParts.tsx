import { registerMenuParts } from '@/components/menus/menuParts';
import { useHandleAlertPress } from '@/features/alerts/useHandleAlertPress';
import { fetchPriceProfile } from '@/features/prices/actions';
import { SymbolItemContainer } from '@/features/prices/components/SymbolItemContainer';
import { usePriceProfile } from '@/features/prices/usePriceProfile';
import { useAddToWatchlist } from '@/features/watchlists/useAddToWatchlist';

/**
 * What menus show and do in the name of features. Each part is a function of its own, so that the
 * feature behind it is evaluated with the first menu and not at the start.
 */
registerMenuParts({
  usePriceProfile: (symbol) => usePriceProfile(symbol),
  fetchPriceProfile: (request) => fetchPriceProfile(request),
  SymbolItemContainer: (props) => <SymbolItemContainer {...props} />,
  useHandleAlertPress: (target) => useHandleAlertPress(target),
  useAddToWatchlist: () => useAddToWatchlist(),
});

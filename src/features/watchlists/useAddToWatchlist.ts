import { useState } from 'react';
import { useStore } from 'react-redux';

import { openCreateListDialog, type RefusedName } from '@/components/dialogs/openCreateListDialog';
import { DASHBOARD_TABS, Overlays, WATCHLIST_ROUTES } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { getPlace, openFrom } from '@/hub/place';
import { untilScreen } from '@/hub/untilScreen';
import { t } from '@/i18n/t';
import { runOnNextFrame } from '@/platform/device/appLife';
import { createSaveOnceRead } from '@/services/createSaveOnceRead';
import { untilKept } from '@/store/untilKept';
import type { UserRoot } from '@/store/user/selectors';
import { BottomOffset } from '@/theme/metrics';

import { getCodes, isOwn } from './lists';
import {
  areOwnListsRead,
  getAllWatchlistsThatIncludeSymbols,
  getLastWatchlist,
  getNewKeys,
  getWatchListNames,
  type WatchlistsRoot,
} from './selectors';
import {
  addSymbolsToWatchlists,
  createWatchlist,
  fetchWatchlists,
  fetchWatchlistsFail,
  type ListedSymbol,
  setSymbolsToWatchlist,
} from './slice';

export type AddToWatchlistParams = {
  /**
   * Shows the watchlists after a new one was created, or its dialog was cancelled; true unless
   * given.
   */
  navigateToWatchlistRoute?: boolean;
  /** Cancelling the dialog does not open another screen. */
  navigateBackOnCancel?: boolean;
  /** Called by the notice about a new list, to change the choice. */
  onOpenListOfWatchlists?: () => void;
  /** The new list that is asked for again. */
  refused?: RefusedName;
  /** Called with the name of a new list when it is shown. */
  onSaveCallback?: (name: string) => void;
};

/** The callbacks of the sheet of lists. */
export type AddToWatchlistSheetParams = {
  symbols: readonly ListedSymbol[];
  onAddToWatchlists: (keys: string[]) => void;
  onAddToNewPress: () => void;
};

/** The sheets from which the dialog for a new list is opened. */
const origins = [Overlays.AddToWatchlist, Overlays.ContextMenuScreenCompSheet];

/** Settles once the watchlists are on the screen, because a change of screens removes notices. */
async function showWatchlists() {
  const current = NavigationService.getCurrentRoute()?.name;
  if (current === DASHBOARD_TABS.Watchlist) return;
  const shown = untilScreen(DASHBOARD_TABS.Watchlist);
  runOnNextFrame(() => {
    // The first route of the tab has the same name as the tab: navigating to it from the editor
    // would push a second one.
    if (current === WATCHLIST_ROUTES.WatchlistEditor) NavigationService.goBack();
    else NavigationService.navigate(DASHBOARD_TABS.Watchlist);
  });
  await shown;
}

type Notice = { lines: readonly string[]; bottom: BottomOffset; onChange?: () => void };

const showNotice = ({ lines, bottom, onChange }: Notice) =>
  NavigationService.getNotificationManager()?.show({
    message: lines.join('\n'),
    actions: onChange && [{ title: t('add-watchlist.notification.button'), onPress: onChange }],
    bottom,
  });

const getAddedLine = ({ Name }: { Name: string }) =>
  t('add-watchlist.notification.message', { name: Name });

type Root = WatchlistsRoot & UserRoot;

/**
 * Functions that add price symbols to the user's watchlists. They read the state when they are
 * called.
 */
export function useAddToWatchlist() {
  const store = useStore<Root>();
  const [saveOnceRead] = useState(() =>
    createSaveOnceRead(store, {
      isRead: areOwnListsRead,
      fetch: fetchWatchlists,
      fail: fetchWatchlistsFail,
    }),
  );

  /**
   * Creates a list. The result is false if there is one with that name, or if the service refuses
   * it: the form then keeps what was typed.
   */
  async function onSaveToNewWatchlist(
    name: string,
    symbols: readonly ListedSymbol[],
    bottom: BottomOffset = BottomOffset.small,
    {
      navigateToWatchlistRoute = true,
      onOpenListOfWatchlists,
      onSaveCallback,
    }: AddToWatchlistParams = {},
  ): Promise<boolean> {
    if (getWatchListNames(store.getState()).includes(name.toLowerCase())) {
      const message = t('add-watchlist.notification.watchlistNameAlreadyTaken');
      NavigationService.getNotificationManager()?.show({ message });
      return false;
    }
    const form = getPlace();
    store.dispatch(createWatchlist({ name, symbols, navigateToWatchlistRoute }));
    if (!(await untilKept(store, ({ watchLists }) => watchLists))) return false;
    // A user who has closed the form meanwhile is doing something else.
    if (navigateToWatchlistRoute && form.isOpen()) {
      void showWatchlists().then(() => onSaveCallback?.(name));
      return true;
    }
    if (symbols.length > 0) {
      const lines = [getAddedLine({ Name: name })];
      showNotice({ lines, bottom, onChange: onOpenListOfWatchlists });
    }
    onSaveCallback?.(name);
    return true;
  }

  /** Asks for the name of a new list for the symbols. */
  function onAddToNewPress(
    symbols: readonly ListedSymbol[],
    bottom?: BottomOffset,
    params: AddToWatchlistParams = {},
  ) {
    openCreateListDialog({
      listType: 'watchlist',
      refused: params.refused,
      onCreate: async (text) => {
        const isKept = await onSaveToNewWatchlist(text.trim(), symbols, bottom, params);
        return isKept ? { origins } : null;
      },
      onCancel: async () => {
        const { navigateBackOnCancel, navigateToWatchlistRoute = true } = params;
        if (!navigateBackOnCancel && navigateToWatchlistRoute) void showWatchlists();
        return { origins };
      },
      testIds: { close: 'watchlist-close-create-new', save: 'watchlist-save-create-new' },
    });
  }

  /** Shows the lists, to choose those for the symbols. */
  function onOpenListOfWatchlists(
    symbols: readonly ListedSymbol[],
    bottom: BottomOffset = BottomOffset.small,
    params: AddToWatchlistParams = {},
  ) {
    const reopen = () => onOpenListOfWatchlists(symbols, bottom, params);

    const assign = (keys: readonly string[]) => {
      const newKeys = getNewKeys(store.getState());
      const watchlists = keys.map((key) => newKeys[key] ?? key);
      const getHolders = getAllWatchlistsThatIncludeSymbols(symbols);
      const before = getHolders(store.getState()).map(({ Key }) => Key);
      store.dispatch(addSymbolsToWatchlists({ watchlists, symbols }));

      const after = getHolders(store.getState());
      const added = after.filter(({ Key }) => !before.includes(Key));
      const kept = after.filter((list) => isOwn(list) && !watchlists.includes(list.Key));
      const lines = [
        ...added.map(getAddedLine),
        ...kept.map(({ Name }) => t('watchlist.error.removeLastSymbolFrom', { name: Name })),
      ];
      if (lines.length > 0) showNotice({ lines, bottom, onChange: reopen });
    };

    const sheet: AddToWatchlistSheetParams = {
      symbols,
      onAddToWatchlists: assign,
      onAddToNewPress: () =>
        onAddToNewPress(symbols, bottom, { ...params, onOpenListOfWatchlists: reopen }),
    };
    NavigationService.getOverlayManager()?.show({ id: Overlays.AddToWatchlist, params: sheet });
  }

  /** Adds a symbol to the list that was used last; shows the lists if it is there already. */
  function onAddToWatchlist(
    symbol: ListedSymbol,
    bottom: BottomOffset = BottomOffset.small,
    params: AddToWatchlistParams = {},
  ) {
    const symbols = [symbol];
    const chooseLists = () => onOpenListOfWatchlists(symbols, bottom, params);
    const list = getLastWatchlist(store.getState());
    if (!list && !areOwnListsRead(store.getState())) {
      const place = getPlace();
      saveOnceRead(symbol.Symbol, () => {
        const add = () => onAddToWatchlist(symbol, bottom, params);
        const target = getLastWatchlist(store.getState());
        if (!target) openFrom(place, t('watchlist.dialog.create.title'), add);
        else if (getCodes(target).includes(symbol.Symbol)) {
          openFrom(place, t('add-watchlist.addToWatchlist'), add);
        } else add();
      });
    } else if (!list) {
      onAddToNewPress(symbols, bottom, { ...params, onOpenListOfWatchlists: chooseLists });
    } else if (getCodes(list).includes(symbol.Symbol)) {
      chooseLists();
    } else {
      store.dispatch(setSymbolsToWatchlist({ watchlistKey: list.Key, symbols, type: 'add' }));
      showNotice({ lines: [getAddedLine(list)], bottom, onChange: chooseLists });
    }
  }

  /**
   * Adds the chosen symbols to a list, or asks for the name of a new one. Shows a notice with a
   * button to change the list.
   */
  function onAddPicked(symbols: readonly ListedSymbol[], target?: { key: string; name: string }) {
    const bottom = BottomOffset.small;
    const params = { navigateBackOnCancel: true, onSaveCallback: tellAdded };

    function tellAdded(watchlistName: string) {
      const count = symbols.length;
      const values = { count, s: count > 1 ? 's' : '', watchlistName };
      showNotice({
        lines: [t('watchlist.notifications.searchSymbols.message', values)],
        bottom,
        onChange: () => onOpenListOfWatchlists(symbols, bottom, params),
      });
    }

    if (!target) {
      onAddToNewPress(symbols, bottom, params);
      return;
    }
    const watchlistKey = getNewKeys(store.getState())[target.key] ?? target.key;
    store.dispatch(setSymbolsToWatchlist({ watchlistKey, symbols, type: 'add' }));
    tellAdded(target.name);
  }

  return {
    onAddToWatchlist,
    onOpenListOfWatchlists,
    onAddToNewPress,
    onSaveToNewWatchlist,
    onAddPicked,
  };
}

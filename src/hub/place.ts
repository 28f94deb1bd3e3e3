import { t } from '@/i18n/t';

import { getHosts, setFormsAside } from './closeOverlays';
import { eventBus } from './eventBus';
import { NavigationService } from './NavigationService';
import { getFocusedPath } from './routeStateHelpers';

/** By then a menu has closed itself after the press, and a hand can have done nothing else. */
const SETTLE_TIME = 100;
/** A reader who is busy with something else needs time to notice the offer. */
export const OFFER_TIME = 8000;

/** The open overlays, the front one last. Each has a symbol of its own while it is open. */
const getOverlays = (hosts = getHosts()) =>
  hosts.flatMap((host) => host?.activeOverlays.map(({ showing }) => showing) ?? []);

/** The same with the dialogs that interrupt the user, such as that about the connection. */
const getAllOverlays = () => getOverlays([...getHosts(), NavigationService.getTopOverlayManager()]);

/** The open screen after the screens around it, the outermost first. */
const getPath = () => getFocusedPath({ name: 'root', state: NavigationService.getState() });
const getScreens = () => getPath().map(({ key }) => key);

const getFront = () => ({
  screen: getScreens().at(-1),
  /** The screen that has the open tabs. */
  page: getPath().findLast((_, index, path) => path[index - 1]?.state?.type === 'stack')?.key,
  overlay: getOverlays().at(-1),
  isViewerOpen: NavigationService.getModalImageManager()?.isOpen ?? false,
  /** The first screen of the main stack. A sign-out replaces it. */
  ground: NavigationService.getState()?.routes[0]?.key,
});

/** Where something was pressed: a screen, or the sheet above it. */
export type Place = {
  /** Whether the user still sees it, with nothing above it. */
  isInFront: () => boolean;
  /** The same, on whichever tab of the screen. */
  isShown: () => boolean;
  /** Whether the sheet with the button is still open, perhaps below others. */
  isOpen: () => boolean;
  /** Whether the user has signed out since. */
  hasEnded: () => boolean;
};

/**
 * Remembers the place of a press whose answer will open, close or leave something. Call it in the
 * press itself, before anything is awaited:
 *
 *     const place = getPlace();
 *     const chart = await loadChart(id);
 *     openFrom(place, chart.name, () => navigate(MAIN_ROUTES.AdvancedCharting, { chart }));
 *
 * and `if (place.isInFront()) goBack();` where the answer closes something. A menu that closes after
 * the press is no place: the one below it counts. Notices, the banner of a push and the dialogs that
 * interrupt the user cover nothing, since he has not opened them.
 */
export function getPlace(): Place {
  const sheet = getAllOverlays().at(-1);
  let front = getFront();
  let isSettled = false;
  /** A page that has just opened can be closed faster than this. */
  let isClosed = false;
  setTimeout(() => {
    isClosed = front.page !== undefined && !getScreens().includes(front.page);
    front = getFront();
    isSettled = true;
  }, SETTLE_TIME);

  const isAbove = (screen: string | undefined) => {
    if (!isSettled) return true;
    const { overlay, isViewerOpen } = getFront();
    // Navigators that are drawn late add inner screens to the one that was pressed.
    const isSameScreen = screen === undefined || getScreens().includes(screen);
    return isSameScreen && overlay === front.overlay && isViewerOpen === front.isViewerOpen;
  };

  return {
    isInFront: () => isAbove(front.screen),
    isShown: () => !isClosed && isAbove(front.page),
    isOpen: () => sheet !== undefined && getAllOverlays().includes(sheet),
    hasEnded: () => isSettled && front.ground !== getFront().ground,
  };
}

/** Opens what the user wants to see now, whatever stands in front. */
export function openOver(open: () => void) {
  const before = getScreens().at(-1);
  let isSheet = false;
  const withdraw = eventBus.subscribeOverlayStateChange(() => {
    isSheet = true;
  });
  setFormsAside();
  open();
  withdraw();
  // The sheets that are still open would cover a new screen.
  if (isSheet || getScreens().at(-1) === before) return;
  for (const host of getHosts()) host?.hide({ hideAll: true });
}

/**
 * Opens what a press has asked for, once it is there. If the user has gone on meanwhile, a notice
 * names it and offers to open it; after a sign-out nothing happens.
 */
export function openFrom(place: Place, name: string, open: () => void) {
  if (place.hasEnded()) return;
  if (place.isInFront()) {
    open();
    return;
  }
  NavigationService.getNotificationManager()?.show({
    message: t('common.ready', { name }),
    actions: [{ title: t('common.open'), onPress: () => openOver(open) }],
    isOffer: true,
    hideTimeout: OFFER_TIME,
  });
}

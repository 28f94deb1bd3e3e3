import { getAddressLink, historySteps } from '../device/historySteps';

const openableSchemes = new Set(['http:', 'https:', 'mailto:', 'tel:']);

const canOpen = (url: string) => URL.canParse(url) && openableSchemes.has(new URL(url).protocol);

/** Opens the address outside the app; rejects when nothing can open it. */
export async function openLink(url: string): Promise<void> {
  if (!canOpen(url)) throw new Error(`Cannot open ${url}`);
  if (/^https?:/i.test(url)) {
    window.open(url, '_blank', 'noopener');
    return;
  }
  const link = document.createElement('a');
  link.href = url;
  link.click();
}

const launchLink = getAddressLink() ? window.location.href : null;

/** The link that started the app, or null. */
export const getLaunchLink = async (): Promise<string | null> => launchLink;

/**
 * Hands each link that is opened while the app runs to the listener, and whether the way back from
 * a later link leads to it; gives the unsubscribe function.
 */
export const subscribeLinks = (listener: (url: string, isWayBack?: boolean) => void) =>
  historySteps.subscribe(({ from, to, opensLink }) => {
    if (opensLink) listener(new URL(to.link, window.location.href).href, to.time < from.time);
  });

/**
 * What a link leads to is open, so the link has done its work. `isShown` tells whether the user
 * still sees it.
 */
export const finishLink = (url: string, isShown: () => boolean): void =>
  historySteps.finishLink(new URL(url).hash, isShown);

/** The app cannot open what the link leads to. Only a phone can pass it on. */
export const returnLink = (_url: string): void => {};

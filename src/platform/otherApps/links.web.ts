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

// The page's own address is no link into the app, only what someone shared is.
const isAppLink = () => window.location.hash.startsWith('#tavrin/');

const launchLink = isAppLink() ? window.location.href : null;

/** The link that started the app, or null. */
export const getLaunchLink = async (): Promise<string | null> => launchLink;

/**
 * Hands each link that is opened while the app runs to the listener; gives the unsubscribe
 * function.
 */
export function subscribeLinks(listener: (url: string) => void): () => void {
  const handleHash = () => {
    if (isAppLink()) listener(window.location.href);
  };
  window.addEventListener('hashchange', handleHash);
  return () => window.removeEventListener('hashchange', handleHash);
}

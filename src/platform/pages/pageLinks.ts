import { openLink } from '../otherApps/links';

/** Opens a link that a page has followed, outside the app. Pages may ask for nothing else. */
export function openPageLink(url: string): void {
  if (!/^(https?|mailto|tel):/i.test(url)) return;
  openLink(url).catch(() => console.warn('No app opens the link of a page.'));
}

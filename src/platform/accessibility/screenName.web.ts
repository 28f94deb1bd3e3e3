import { appName } from '../device/device';

/**
 * Names the page after the screen in front. Returns what ends its time there, when the page has the
 * name of before again: of a workspace whose widget was shown in full.
 */
export function tellScreenName(name: string): () => void {
  const title = `${name} – ${appName}`;
  const before = document.title;
  document.title = title;
  return () => {
    if (document.title === title) document.title = before;
  };
}

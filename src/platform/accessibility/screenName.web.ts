import { appName } from '../device/device';

/** Names the page after the screen in front. Returns what ends its time there. */
export function tellScreenName(name: string): () => void {
  const title = `${name} – ${appName}`;
  document.title = title;
  return () => {
    if (document.title === title) document.title = appName;
  };
}

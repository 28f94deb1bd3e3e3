import type { BackListener } from './backButton';

const listeners: BackListener[] = [];

const handlePress = () => [...listeners].reverse().some((listener) => listener());

document.addEventListener('keydown', (event) => {
  if (event.key === 'Escape' && !event.defaultPrevented && handlePress()) event.preventDefault();
});

/** Listens to the back button, newest listener first; gives the unsubscribe function. */
export function subscribeBackButton(listener: BackListener): () => void {
  const own = () => listener();
  listeners.push(own);
  return () => {
    const index = listeners.indexOf(own);
    if (index >= 0) listeners.splice(index, 1);
  };
}

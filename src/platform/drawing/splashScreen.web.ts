/** How long the app needs for its own splash, below that of the page. */
const delay = 400;
const duration = 200;

/** The page shows its splash until it is told otherwise. */
export async function keepSplashScreen(): Promise<void> {}

/** Uncovers the app once it has drawn its first screen. */
export async function hideSplashScreen(): Promise<void> {
  const splash = document.getElementById('splash');
  if (!splash || splash.getAnimations().length > 0) return;
  const fade = splash.animate({ opacity: [1, 0] }, { delay, duration, fill: 'both' });
  fade.addEventListener('finish', () => splash.remove());
}

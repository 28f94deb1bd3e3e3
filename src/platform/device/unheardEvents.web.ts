/** Nobody asks React for a pointer that merely passes, nor for what scrolls somewhere inside an element. */
const unheard = ['pointerover', 'pointerout', 'mouseover', 'mouseout', 'scroll', 'scrollend'];

/**
 * React asks the root of the page for every kind of event, and for each looks for listeners in all
 * that stands around its element. A list that moves brings some of them with every frame.
 */
export function leaveOutUnheardEvents() {
  const root = document.getElementById('root');
  if (!root) return;
  const listen: (...rest: Parameters<HTMLElement['addEventListener']>) => void =
    root.addEventListener.bind(root);
  root.addEventListener = (...[type, ...rest]: Parameters<typeof listen>) => {
    if (!unheard.includes(type)) listen(type, ...rest);
  };
}

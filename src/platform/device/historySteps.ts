/** A step of the browser's history. It keeps its link when that has left the address. */
type Step = {
  /** The link into the app that was followed last; empty when there is none. */
  link: string;
  /** When that was: the same link may be followed twice. */
  time: number;
  /** Stands above the step that the app needs; see `backButton`. */
  isSpare: boolean;
};

type Move = {
  from: Step;
  to: Step;
  /** The step was added by a link that has been followed now. */
  isNew: boolean;
};

/** The page's own address is no link into the app, only what someone shared is. */
export const getAddressLink = () =>
  window.location.hash.startsWith('#tavrin/') ? window.location.hash : '';

function readStep(): Step {
  const link = getAddressLink();
  return { link, time: link ? Date.now() : 0, isSpare: false, ...window.history.state };
}

// After a reload nothing is open, whatever the step had opened before.
let step: Step = { ...readStep(), link: getAddressLink() };
const listeners = new Set<(move: Move) => void>();

window.addEventListener('popstate', () => {
  const from = step;
  const isNew = window.history.state === null && getAddressLink() !== '';
  step = readStep();
  if (isNew) window.history.replaceState(step, '');
  for (const listener of listeners) listener({ from, to: step, isNew });
});

export const historySteps = {
  getCurrent: () => step,

  /** Tells of each move through the history; gives the unsubscribe function. */
  subscribe(listener: (move: Move) => void): () => void {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  },

  addSpare() {
    step = { ...step, isSpare: true };
    window.history.pushState(step, '');
  },

  /** Takes a link out of the address, so that a reload does not follow it again. */
  clearAddress(link: string) {
    if (getAddressLink() !== link) return;
    const { pathname, search } = window.location;
    window.history.replaceState(step, '', pathname + search);
  },
};

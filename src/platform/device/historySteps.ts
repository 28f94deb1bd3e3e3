/** A step of the browser's history. It keeps its link when that has left the address. */
type Step = {
  /** The link into the app that was followed last; empty when there is none. */
  link: string;
  /** When that was: the same link may be followed twice. */
  time: number;
  /** Stands above the step that the app needs; see `backButton`. */
  isSpare: boolean;
  /** The link before, if the user still saw its page when this one was followed. */
  replaced: string;
};

type Move = {
  from: Step;
  to: Step;
  /**
   * The link of the step has to be opened. On the way back this is so only if the user would see it
   * still, had the next link not taken its place.
   */
  opensLink: boolean;
};

/** The page's own address is no link into the app, only what someone shared is. */
export const getAddressLink = () =>
  window.location.hash.startsWith('#tavrin/') ? window.location.hash : '';

function readStep(): Step {
  const link = getAddressLink();
  const time = link ? Date.now() : 0;
  return { link, time, isSpare: false, replaced: '', ...window.history.state };
}

// After a reload nothing is open, whatever the step had opened before.
let step: Step = { ...readStep(), link: getAddressLink() };
const listeners = new Set<(move: Move) => void>();
/** Whether the user still sees what the latest link has opened; true while it is opening. */
let isLinkShown = () => false;

window.addEventListener('popstate', () => {
  const from = step;
  const isNew = window.history.state === null && getAddressLink() !== '';
  step = readStep();
  const hasReplaced = step.link === from.replaced && isLinkShown();
  const opensLink =
    step.link !== '' && (step.time > from.time || (step.time < from.time && hasReplaced));
  if (isNew) {
    if (step.link !== from.link && isLinkShown()) step.replaced = from.link;
    window.history.replaceState(step, '');
    isLinkShown = () => true;
  }
  for (const listener of listeners) listener({ from, to: step, opensLink });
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

  /** Takes an opened link out of the address, so that a reload does not follow it again. */
  finishLink(link: string, isShown: () => boolean) {
    isLinkShown = isShown;
    if (getAddressLink() !== link) return;
    const { pathname, search } = window.location;
    window.history.replaceState(step, '', pathname + search);
  },
};

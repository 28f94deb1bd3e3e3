import { Animated, Easing } from 'react-native';

import type { NotificationRequest } from '@/hub/hosts';
import { useNativeDriver } from '@/platform/drawing/animation';

/** A request as its host shows it. */
export type Notice = Omit<NotificationRequest, 'bottom'> & {
  type: 'primary' | 'secondary';
  /** Points from the bottom edge. */
  bottom?: number;
};

export type ShownNotice = {
  notice: Notice | null;
  /** False on the way in. */
  isInPlace: boolean;
};

export const NOTHING_SHOWN: ShownNotice = { notice: null, isInPlace: false };

const SLIDE_DURATION = 300;
const LONG_HIDE_TIMEOUT = 4000;

/**
 * The states of the banner: it slides in, stays for a while, and slides out. There is one banner
 * and one timer.
 */
export class NoticeSlide {
  /** 0 below the edge of the screen, 1 in its place. */
  readonly progress = new Animated.Value(0);

  /** What is to be seen, until it begins to leave. */
  private next: Notice | null = null;
  /** Offers that had to make room for a newer notice. Each comes back after it. */
  private offers: Notice[] = [];
  private frame = 0;

  /** Set while the notice is fully in sight and while it slides out from there. */
  private timer?: ReturnType<typeof setTimeout>;
  private onDismiss?: () => void;
  /** Set from the way in until the end of the way out. */
  private drawn: Notice | null = null;
  /** The notice that is in its place. */
  private notice: Notice | null = null;
  private isHeld = false;

  constructor(
    /** Draws a notice; without one the banner is removed. */
    private readonly draw: (shown: ShownNotice) => void,
  ) {}

  /**
   * A notice that is fully shown slides out first; one that is still sliding in only changes its
   * content.
   */
  show(notice: Notice) {
    const before = this.next;
    if (before?.isOffer && before.message !== notice.message) this.offers.push(before);
    this.next = notice;
    cancelAnimationFrame(this.frame);
    // Leaves the screen below time to settle.
    this.frame = requestAnimationFrame(() => {
      if (this.timer === undefined) this.slideIn(notice);
      else this.slideOut();
    });
  }

  /**
   * Takes away the notice in sight. One that is still to come was asked for by the very press that
   * closes a sheet or a screen, and who goes on to another screen can still take up an offer.
   */
  hide() {
    if (this.next === this.drawn && !this.next?.isOffer) this.leave();
  }

  /** The notice stays for as long as it is being used. */
  readonly hold = () => {
    this.isHeld = true;
    clearTimeout(this.timer);
  };

  readonly letGo = () => {
    this.isHeld = false;
    if (this.notice) this.leaveLater(this.notice);
  };

  /** The user has pressed an action, so `onDismiss` is not called. */
  answer(notice: Notice) {
    this.onDismiss = undefined;
    // A newer notice may already be pushing it out.
    this.offers = this.offers.filter((offer) => offer !== notice);
    if (this.next === notice) this.leave();
  }

  /** Takes back what only the user who has left could take up. */
  withdrawOffers() {
    this.offers = [];
    if (this.next?.isOffer) this.leave();
  }

  /** Takes everything away at once. */
  stop() {
    cancelAnimationFrame(this.frame);
    clearTimeout(this.timer);
    this.progress.stopAnimation();
    this.progress.setValue(0);
    this.timer = undefined;
    this.next = null;
    this.notice = null;
    this.offers = [];
    this.drawn = null;
    this.draw(NOTHING_SHOWN);
  }

  private leave() {
    cancelAnimationFrame(this.frame);
    this.next = this.offers.pop() ?? null;
    if (this.drawn) this.slideOut();
    else if (this.next) this.slideIn(this.next);
  }

  private slideIn(notice: Notice) {
    cancelAnimationFrame(this.frame);
    this.onDismiss = notice.onDismiss;
    this.drawn = notice;
    this.draw({ notice, isInPlace: false });
    this.slideTo(1, () => {
      this.draw({ notice, isInPlace: true });
      this.notice = notice;
      this.leaveLater(notice);
    });
  }

  private slideOut() {
    this.notice = null;
    clearTimeout(this.timer);
    this.slideTo(0, () => {
      this.timer = undefined;
      this.drawn = null;
      this.draw(NOTHING_SHOWN);
      const onDismiss = this.onDismiss;
      this.onDismiss = undefined;
      onDismiss?.();
      if (this.next) this.slideIn(this.next);
    });
  }

  private leaveLater(notice: Notice) {
    clearTimeout(this.timer);
    this.timer = setTimeout(() => {
      // Otherwise a newer one is about to push it out.
      if (!this.isHeld && this.next === notice) this.leave();
    }, notice.hideTimeout || LONG_HIDE_TIMEOUT);
  }

  /** `onEnd` is not called when a newer slide interrupts this one. */
  private slideTo(toValue: number, onEnd: () => void) {
    Animated.timing(this.progress, {
      toValue,
      duration: SLIDE_DURATION,
      easing: Easing.elastic(0.95),
      useNativeDriver,
    }).start(({ finished }) => finished && onEnd());
  }
}

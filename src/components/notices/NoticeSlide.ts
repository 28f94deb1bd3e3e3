import { Animated, Easing } from 'react-native';

import type { NotificationRequest } from '@/hub/hosts';
import { useNativeDriver } from '@/platform/drawing/animation';

/** A request as its host shows it. */
export type Notice = Omit<NotificationRequest, 'bottom'> & {
  /** New for each request, so that two equal requests are shown as two notices. */
  id: string;
  type: 'primary' | 'secondary';
  /** Points from the bottom edge. */
  bottom?: number;
};

export type ShownNotice = {
  notice: Notice | null;
  /** False on the way in. */
  isInPlace: boolean;
};

const SLIDE_DURATION = 300;
const LONG_HIDE_TIMEOUT = 4000;

/**
 * The states of the banner: it slides in, stays for a while, and slides out. There is one banner
 * and one timer.
 */
export class NoticeSlide {
  /** 0 below the edge of the screen, 1 in its place. */
  readonly progress = new Animated.Value(0);

  /** Set while the notice is fully in sight and while it slides out from there. */
  private timer?: ReturnType<typeof setTimeout>;
  private onDismiss?: () => void;
  private isDrawn = false;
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
  replace(notice: Notice) {
    if (this.timer === undefined) this.show(notice);
    else this.hide(() => this.show(notice));
  }

  hide(next?: () => void) {
    if (!this.isDrawn) return;
    this.notice = null;
    clearTimeout(this.timer);
    this.slideTo(0, () => {
      this.timer = undefined;
      this.isDrawn = false;
      this.draw({ notice: null, isInPlace: false });
      const onDismiss = this.onDismiss;
      this.onDismiss = undefined;
      onDismiss?.();
      next?.();
    });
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
  markAnswered() {
    this.onDismiss = undefined;
  }

  stop() {
    clearTimeout(this.timer);
    this.timer = undefined;
    this.progress.stopAnimation();
  }

  private show(notice: Notice) {
    this.onDismiss = notice.onDismiss;
    this.isDrawn = true;
    this.draw({ notice, isInPlace: false });
    this.slideTo(1, () => {
      this.draw({ notice, isInPlace: true });
      this.notice = notice;
      this.leaveLater(notice);
    });
  }

  private leaveLater({ hideTimeout }: Notice) {
    clearTimeout(this.timer);
    this.timer = setTimeout(() => !this.isHeld && this.hide(), hideTimeout || LONG_HIDE_TIMEOUT);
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

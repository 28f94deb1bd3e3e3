import { createTransformValue } from 'react-native-web/dist/exports/StyleSheet/preprocess';
import PackageProps from 'react-native-web/dist/vendor/react-native/Animated/nodes/AnimatedProps.js';

// The bundler gives everybody this in place of the package's own, which has React draw an element
// again for each frame of an animation, on its way through all that stands around it.

/** What is animated in the properties of one element. */
export default class AnimatedProps extends PackageProps {
  override update() {
    if (!this.writeStyle()) super.update();
  }

  /** By then an animation may have gone on from what React has written. */
  override setNativeView(view: unknown) {
    super.setNativeView(view);
    this.writeStyle();
  }

  /** Moves and fades the element itself. Whatever else is animated is for React to draw. */
  private writeStyle(): boolean {
    const { style = {}, ...others } = this.__getAnimatedValue();
    const { transform, opacity, top, ...rest } = style;
    const view = this._animatedView;
    const isWritten =
      view instanceof HTMLElement && Object.keys({ ...others, ...rest }).length === 0;
    if (!isWritten) return false;
    if (transform) view.style.transform = createTransformValue(transform);
    if (opacity !== undefined) view.style.opacity = String(opacity);
    if (top !== undefined) view.style.top = `${top}px`;
    return true;
  }
}

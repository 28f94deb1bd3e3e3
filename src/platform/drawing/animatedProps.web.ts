import { createTransformValue } from 'react-native-web/dist/exports/StyleSheet/preprocess';
import PackageProps from 'react-native-web/dist/vendor/react-native/Animated/nodes/AnimatedProps.js';

// The bundler gives everybody this in place of the package's own, which has React draw an element
// again for each frame of an animation, on its way through all that stands around it.

/** The animated props of one element. */
export default class AnimatedProps extends PackageProps {
  override update() {
    if (!this.writeStyle()) super.update();
  }

  /** The animation may have moved on since React has rendered the element. */
  override setNativeView(view: unknown) {
    super.setNativeView(view);
    this.writeStyle();
  }

  /**
   * Writes position and opacity directly to the element. Returns false for other animated props,
   * which React has to render.
   */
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

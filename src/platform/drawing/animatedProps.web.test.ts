import { Animated } from 'react-native';

import AnimatedProps from './animatedProps.web';

function attach(style: (value: Animated.Value) => object) {
  const value = new Animated.Value(0);
  const draw = jest.fn();
  const element = document.createElement('div');
  const props = new AnimatedProps({ testID: 'sheet', style: style(value) }, draw);
  props.__attach();
  props.setNativeView(element);
  value.setValue(0.5);
  return { draw, css: element.style.cssText };
}

test('what only moves or fades is not drawn again', () => {
  const { draw, css } = attach((value) => ({
    width: 10,
    top: value,
    opacity: value,
    transform: [{ translateY: value }, { scale: 2 }],
  }));
  expect(css).toBe('transform: translateY(0.5px) scale(2); opacity: 0.5; top: 0.5px;');
  expect(draw).not.toHaveBeenCalled();
});

test('what else is animated is drawn', () => {
  const { draw, css } = attach((value) => ({ height: value, opacity: value }));
  expect(css).toBe('');
  expect(draw).toHaveBeenCalledTimes(1);
});

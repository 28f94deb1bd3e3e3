import type { AccessibilityProps } from 'react-native';

/** Accessibility properties in the form that this platform reads; spread them onto the element. */
export function accessibilityProps<Props extends AccessibilityProps>(props: Props): Props {
  const {
    accessibilityState: state = {},
    accessibilityValue: value = {},
    accessibilityElementsHidden,
    importantForAccessibility,
    accessibilityRole,
  } = props;
  const isHidden =
    accessibilityElementsHidden || importantForAccessibility === 'no-hide-descendants';
  const aria: AccessibilityProps = {
    // The one role that a browser knows by another name and the web build does not translate.
    role: accessibilityRole === 'togglebutton' ? 'switch' : undefined,
    'aria-selected': state.selected,
    'aria-checked': state.checked,
    'aria-disabled': state.disabled,
    'aria-expanded': state.expanded,
    'aria-busy': state.busy,
    'aria-valuetext': value.text,
    'aria-valuenow': value.now,
    'aria-valuemin': value.min,
    'aria-valuemax': value.max,
    'aria-hidden': isHidden || undefined,
  };
  // What the caller wrote in the browser's own words stays.
  return { ...aria, ...props };
}

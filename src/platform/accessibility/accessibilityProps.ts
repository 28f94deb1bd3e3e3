import type { AccessibilityProps } from 'react-native';

/** Accessibility properties in the form that this platform reads; spread them onto the element. */
export const accessibilityProps = <Props extends AccessibilityProps>(props: Props): Props => props;

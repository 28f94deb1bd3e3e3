import type { AccessibilityProps } from 'react-native';

import { moveAlongTabs } from './tabKeys';

type AriaProps = AccessibilityProps & {
  'aria-pressed'?: boolean | 'mixed';
  tabIndex?: 0 | -1;
  onKeyDownCapture?: typeof moveAlongTabs;
};

/** A browser reads a state only in the word that the element's role has for it. */
function getRoleProps(role: string | undefined, props: AccessibilityProps): AriaProps {
  const { accessibilityLabel, accessibilityState: state, accessibilityValue: value } = props;
  const isOn = state?.checked ?? state?.selected;
  const name = value?.text && accessibilityLabel && `${accessibilityLabel}, ${value.text}`;
  const withValue = name ? { 'aria-label': name } : {};

  switch (role) {
    case 'button':
      return { ...withValue, 'aria-pressed': isOn, 'aria-expanded': state?.expanded };
    case 'link':
      return withValue;
    case 'tab':
      return {
        ...withValue,
        'aria-selected': state?.selected ?? false,
        tabIndex: state?.selected ? 0 : -1,
        onKeyDownCapture: moveAlongTabs,
      };
    case 'option':
      return { ...withValue, 'aria-selected': state?.selected ?? false };
    case 'checkbox':
    case 'radio':
      return { ...withValue, 'aria-checked': isOn ?? false };
    // The one role that a browser knows by another name and the web build does not translate.
    case 'togglebutton':
    case 'switch':
      return { ...withValue, role: 'switch', 'aria-checked': isOn ?? false };
    case 'progressbar':
    case 'adjustable':
    case 'slider':
      return {
        'aria-valuetext': value?.text,
        'aria-valuenow': value?.now,
        'aria-valuemin': value?.min,
        'aria-valuemax': value?.max,
      };
    default:
      return {};
  }
}

/** Accessibility properties in the form that this platform reads; spread them onto the element. */
export function accessibilityProps<Props extends AccessibilityProps>(props: Props): Props {
  const {
    accessibilityState: state,
    accessibilityElementsHidden,
    importantForAccessibility,
  } = props;
  const isHidden =
    accessibilityElementsHidden || importantForAccessibility === 'no-hide-descendants';
  // What the caller wrote in the browser's own words stays.
  return {
    ...getRoleProps(props.role ?? props.accessibilityRole, props),
    ...(state?.disabled && { 'aria-disabled': true }),
    ...(state?.busy && { 'aria-busy': true }),
    ...(isHidden && { 'aria-hidden': true, tabIndex: -1 }),
    ...props,
  };
}

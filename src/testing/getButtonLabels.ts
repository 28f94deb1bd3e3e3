import { screen } from '@testing-library/react-native';

/** What a screen reader would say of each button on the screen, in their order. */
export const getButtonLabels = () =>
  screen.getAllByRole('button').map(({ props }): string => props.accessibilityLabel);

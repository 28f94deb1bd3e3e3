/** What a button does, which gives it its colour. */
export const ActionButtonType = {
  Danger: 'danger',
  Success: 'success',
  Button: 'button',
} as const;
export type ActionButtonType = (typeof ActionButtonType)[keyof typeof ActionButtonType];

/** How much a button stands out: filled, or framed. */
export const ActionButtonUse = {
  Primary: 'primary',
  Secondary: 'secondary',
} as const;
export type ActionButtonUse = (typeof ActionButtonUse)[keyof typeof ActionButtonUse];

import type { CSSProperties } from 'react';

/** Look of the browser's own dialogs, which stand above every screen, sheet and notice. */
export const dialogStyle = {
  boxSizing: 'border-box',
  width: 'min(360px, calc(100vw - 48px))',
  padding: '24px 24px 16px',
  border: 0,
  borderRadius: '12px',
  boxShadow: '0 12px 40px rgb(0 0 0 / 32%)',
  background: 'light-dark(#ffffff, #1f2329)',
  color: 'light-dark(#16191d, #f2f4f7)',
  font: '15px/1.45 Inter, system-ui, sans-serif',
} satisfies CSSProperties;

export const dialogButtonStyle = {
  minHeight: '40px',
  padding: '0 12px',
  border: 0,
  borderRadius: '8px',
  background: 'transparent',
  color: 'light-dark(#0b5cad, #7db8f5)',
  font: '600 15px Inter, system-ui, sans-serif',
  cursor: 'pointer',
} satisfies CSSProperties;

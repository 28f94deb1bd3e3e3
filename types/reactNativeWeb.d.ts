// Rooms of the browser's React Native that its elements here are built with.
declare module 'react-native-web/dist/exports/StyleSheet' {
  import type { CSSProperties } from 'react';

  /** The classes and the inline styles that make these styles in a page. */
  type Resolve = (
    styles: unknown,
    options: { writingDirection: 'ltr' | 'rtl' },
  ) => [className: string, style: CSSProperties | null];

  const StyleSheet: Resolve & {
    create<Styles extends Record<string, object>>(styles: Styles): Styles;
  };
  export default StyleSheet;
}

declare module 'react-native-web/dist/exports/Text/TextAncestorContext' {
  import type { Context } from 'react';

  const TextAncestorContext: Context<boolean>;
  export default TextAncestorContext;
}

declare module 'react-native-web/dist/exports/UIManager' {
  type Callback = (...numbers: number[]) => void;

  const UIManager: {
    measure(node: Element, callback: Callback): void;
    measureInWindow(node: Element, callback: Callback): void;
    measureLayout(node: Element, of: Element, onFail: () => void, onSuccess: Callback): void;
  };
  export default UIManager;
}

declare module 'react-native-web/dist/modules/AccessibilityUtil' {
  type Roles = { role?: string; accessibilityRole?: string };

  const AccessibilityUtil: {
    propsToAriaRole(props: Roles): string | undefined;
    propsToAccessibilityComponent(props: Roles): string | undefined;
  };
  export default AccessibilityUtil;
}

declare module 'react-native-web/dist/modules/forwardedProps' {
  type Names = Readonly<Record<string, true>>;

  export const defaultProps: Names;
  export const accessibilityProps: Names;
  export const clickProps: Names;
  export const focusProps: Names;
  export const keyboardProps: Names;
  export const mouseProps: Names;
  export const touchProps: Names;
}

declare module 'react-native-web/dist/modules/useResponderEvents/ResponderSystem' {
  export function attachListeners(): void;
  /** Any value that no other element has will do for the id. */
  export function addNode(id: unknown, node: Element, listeners: object): void;
  export function removeNode(id: unknown): void;
}

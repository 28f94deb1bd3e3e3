import type { CSSProperties, ReactNode } from 'react';
import type { ViewProps } from 'react-native';
import StyleSheet from 'react-native-web/dist/exports/StyleSheet';
import AccessibilityUtil from 'react-native-web/dist/modules/AccessibilityUtil';
import * as knownNames from 'react-native-web/dist/modules/forwardedProps';

/** The props of an element: those of React Native and those of HTML. */
export type ElementProps = Omit<ViewProps, 'style' | 'tabIndex' | 'children'> & {
  style?: unknown;
  tabIndex?: 0 | -1;
  href?: string;
  accessibilityDisabled?: boolean;
  'aria-disabled'?: boolean;
  dataSet?: Readonly<Record<string, string | number | undefined>>;
  children?: ReactNode;
};

type DomProps = Record<string, unknown> & { className?: string; style?: CSSProperties };

/** Attributes that depend on several props. */
const composed = ['ref', 'dataSet', 'focusable', 'tabIndex', 'role', 'accessibilityRole'];

function getAttribute(name: string): string {
  if (name === 'testID') return 'data-testid';
  if (name === 'nativeID') return 'id';
  if (name === 'accessibilityLiveRegion') return 'aria-live';
  if (!name.startsWith('accessibility')) return name;
  return name.toLowerCase().replace('accessibility', 'aria-').replace('column', 'col');
}

/** The HTML attribute of each prop. Props that are not listed are left out. */
const attributes = new Map(
  [...Object.values(knownNames).flatMap(Object.keys), 'href', 'lang', 'onScroll', 'onWheel']
    .filter((name) => !composed.includes(name) && name !== 'style')
    .map((name) => [name, getAttribute(name)]),
);

function getValue(attribute: string, value: unknown): unknown {
  if (Array.isArray(value) && attribute.startsWith('aria-')) return value.join(' ');
  if (attribute === 'aria-hidden' || attribute === 'aria-disabled')
    return value === true || undefined;
  return attribute === 'aria-live' && value === 'none' ? 'off' : value;
}

const focusableRoles = ['button', 'checkbox', 'link', 'radio', 'textbox', 'switch'];

function getTabIndex(tag: string, role: string | undefined, props: ElementProps) {
  const { tabIndex, focusable, accessibilityDisabled } = props;
  if (tabIndex === 0 || tabIndex === -1) return tabIndex;
  if (focusable === false) return -1;
  if (tag === 'button' || tag === 'a') return accessibilityDisabled ? -1 : undefined;
  return focusable || focusableRoles.includes(role ?? '') ? 0 : undefined;
}

type Look = ReturnType<typeof StyleSheet>;

/** Caches the classes by the style objects, which usually stay the same between renders. */
const looks = new WeakMap<object, WeakMap<object, Look>>();
const noStyle = {};

function getLook(base: object, style: object): Look {
  const known = looks.get(base) ?? new WeakMap<object, Look>();
  looks.set(base, known);
  const look = known.get(style) ?? StyleSheet([base, style], { writingDirection: 'ltr' });
  known.set(style, look);
  return look;
}

const touchable = StyleSheet.create({
  auto: { pointerEvents: 'auto' },
  'box-none': { pointerEvents: 'box-none' },
  'box-only': { pointerEvents: 'box-only' },
  none: { pointerEvents: 'none' },
});

/** The tag and the attributes that draw an element; `base` is the style of its kind. */
export function getDomProps(tag: 'div' | 'span', props: ElementProps, base: object) {
  const role = AccessibilityUtil.propsToAriaRole(props);
  const named = props.href === undefined ? tag : 'a';
  const shownTag = (role && AccessibilityUtil.propsToAccessibilityComponent(props)) || named;

  const dom: DomProps = {};
  for (const [name, value] of Object.entries(props)) {
    const attribute = attributes.get(name);
    // If both names are given, HTML's own wins over React Native's.
    if (attribute && value != null && (attribute === name || dom[attribute] === undefined)) {
      dom[attribute] = getValue(attribute, value);
    }
  }
  for (const [name, value] of Object.entries(props.dataSet ?? {})) {
    dom[`data-${name.replace(/[A-Z]/g, (letter) => `-${letter.toLowerCase()}`)}`] = value;
  }
  if (role) dom.role = role === 'none' ? 'presentation' : role;
  if (shownTag === 'button') {
    dom.type = 'button';
    if (dom['aria-disabled'] === true) dom.disabled = true;
  }
  dom.tabIndex = getTabIndex(shownTag, role, props);

  const { style, pointerEvents } = props;
  const own = typeof style === 'object' && style ? style : noStyle;
  const [className, inlineStyle] = pointerEvents
    ? StyleSheet([base, own, touchable[pointerEvents]], { writingDirection: 'ltr' })
    : getLook(base, own);
  dom.className = className;
  if (inlineStyle) dom.style = inlineStyle;
  return { tag: shownTag, dom };
}

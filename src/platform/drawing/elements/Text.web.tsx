import { createElement, type MouseEvent, type Ref, use } from 'react';
import type { TextProps } from 'react-native';
import StyleSheet from 'react-native-web/dist/exports/StyleSheet';
import TextAncestorContext from 'react-native-web/dist/exports/Text/TextAncestorContext';

import { type ElementProps, getDomProps } from './domProps';
import { useHost } from './useHost';

type HostTextProps = ElementProps &
  Pick<TextProps, 'numberOfLines' | 'selectable'> & {
    ref?: Ref<unknown>;
    onPress?: (event: MouseEvent) => void;
    onClick?: (event: MouseEvent) => void;
  };

/** Replaces the `Text` of the package in the web build; see metro.config.js. */
export default function Text({
  ref,
  numberOfLines = 0,
  selectable,
  onPress,
  onClick = onPress && pressAlone(onPress),
  style,
  children,
  ...rest
}: HostTextProps) {
  // Memoising would be wasted, because the props differ in every render.
  'use no memo';
  const isInText = use(TextAncestorContext);

  const selection = selectable ? styles.selectable : styles.fixed;
  const hasOwnLook = onPress !== undefined || selectable !== undefined;
  const props = {
    ...rest,
    onClick,
    style: hasOwnLook
      ? [style, selectable !== undefined && selection, onPress && styles.pressable]
      : style,
  };
  const { tag, dom } = getDomProps(
    isInText ? 'span' : 'div',
    props,
    getBase(isInText, numberOfLines),
  );
  const host = useHost(tag, ref, rest);
  // Lets the browser detect the direction of the text.
  if (!isInText) dom.dir ??= 'auto';

  const isPlain = isInText || typeof children === 'string';
  return createElement(
    tag,
    { ...dom, ref: host },
    isPlain ? children : <TextAncestorContext value>{children}</TextAncestorContext>,
  );
}

/** A press on a text does not also press the elements around it. */
const pressAlone = (onPress: (event: MouseEvent) => void) => (event: MouseEvent) => {
  event.stopPropagation();
  onPress(event);
};

const bases = new Map<string, object>();

/**
 * Returns the same object for the same kind of text, because its classes are cached by that object.
 */
function getBase(isInText: boolean, lines: number): object {
  const kind = `${isInText} ${lines}`;
  const base = bases.get(kind) ?? [
    isInText ? styles.textHasAncestor$raw : styles.text$raw,
    lines === 1 && styles.oneLine,
    lines > 1 && [styles.lines, { WebkitLineClamp: lines }],
  ];
  bases.set(kind, base);
  return base;
}

const text = {
  backgroundColor: 'transparent',
  border: '0 solid black',
  boxSizing: 'border-box',
  color: 'black',
  display: 'inline',
  font: '14px System',
  listStyle: 'none',
  margin: 0,
  padding: 0,
  position: 'relative',
  textAlign: 'start',
  textDecoration: 'none',
  whiteSpace: 'pre-wrap',
  wordWrap: 'break-word',
};

const styles = StyleSheet.create({
  text$raw: text,
  textHasAncestor$raw: {
    ...text,
    color: 'inherit',
    font: 'inherit',
    textAlign: 'inherit',
    whiteSpace: 'inherit',
  },
  oneLine: {
    maxWidth: '100%',
    overflow: 'hidden',
    textOverflow: 'ellipsis',
    whiteSpace: 'nowrap',
    wordWrap: 'normal',
  },
  lines: {
    display: '-webkit-box',
    maxWidth: '100%',
    overflow: 'clip',
    textOverflow: 'ellipsis',
    WebkitBoxOrient: 'vertical',
  },
  selectable: { userSelect: 'text' },
  fixed: { userSelect: 'none' },
  pressable: { cursor: 'pointer' },
});

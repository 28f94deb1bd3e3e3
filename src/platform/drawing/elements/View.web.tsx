import { createElement, type Ref, use } from 'react';
import StyleSheet from 'react-native-web/dist/exports/StyleSheet';
import TextAncestorContext from 'react-native-web/dist/exports/Text/TextAncestorContext';

import { type ElementProps, getDomProps } from './domProps';
import { useHost } from './useHost';

// The bundler gives everybody this in place of the view that comes with the browser's React Native.
// A screen holds hundreds, and that one does for each of them, in every drawing, what few need: with
// it and its text, a list in motion takes a twelfth more of the processor, and the first price
// profile comes a fifth later.

/** A box of the page that is laid out as React Native does it. */
export default function View({ ref, ...props }: ElementProps & { ref?: Ref<unknown> }) {
  // Memoising would be wasted, because the props differ in every render.
  'use no memo';
  const isInText = use(TextAncestorContext);
  const { tag, dom } = getDomProps('div', props, isInText ? inlineView : styles.view$raw);
  const host = useHost(tag, ref, props);
  return createElement(tag, { ...dom, ref: host });
}

// "$raw" makes one class of a style, which gives way to those of all others.
const styles = StyleSheet.create({
  view$raw: {
    alignContent: 'flex-start',
    alignItems: 'stretch',
    backgroundColor: 'transparent',
    border: '0 solid black',
    boxSizing: 'border-box',
    display: 'flex',
    flexBasis: 'auto',
    flexDirection: 'column',
    flexShrink: 0,
    listStyle: 'none',
    margin: 0,
    minHeight: 0,
    minWidth: 0,
    padding: 0,
    position: 'relative',
    textDecoration: 'none',
    zIndex: 0,
  },
  inline: { display: 'inline-flex' },
});

const inlineView = [styles.view$raw, styles.inline];

import { createElement, type Ref, use } from 'react';
import StyleSheet from 'react-native-web/dist/exports/StyleSheet';
import TextAncestorContext from 'react-native-web/dist/exports/Text/TextAncestorContext';

import { type ElementProps, getDomProps } from './domProps';
import { useHost } from './useHost';

// The web build uses this component in place of the package's own `View`; see metro.config.js. A
// screen has hundreds of views, and the package's does work in every render that few of them need.
// With its `View` and `Text`, scrolling a list takes a twelfth more processor time, and the first
// price profile appears a fifth later.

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

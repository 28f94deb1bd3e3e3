import type { ReactNode } from 'react';
import type { StyleProp, TextStyle } from 'react-native';

import { TermsWebLink } from './TermsWebLink';

const anchorRegExp = /<a(.+?)>(.+?)<\/a>/g;

/** The text with a link in the place of each anchor element. */
export function replaceWithLinks(text: string | undefined, linkStyle: StyleProp<TextStyle>) {
  if (!text) return null;

  const parts: ReactNode[] = [];
  let end = 0;
  for (const anchor of text.matchAll(anchorRegExp)) {
    const [element, attributes = '', title = ''] = anchor;
    const url = /href="([^"]*)"/.exec(attributes)?.[1] ?? '';
    parts.push(
      text.slice(end, anchor.index),
      <TermsWebLink key={anchor.index} style={linkStyle} title={title} url={url} />,
    );
    end = anchor.index + element.length;
  }
  return [...parts, text.slice(end)];
}

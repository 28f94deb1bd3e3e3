import { findWords } from '@/utils/straightenQuotes';

import { Text, type TextProps } from './Text';

export type HighlightableTextProps = Omit<TextProps, 'children'> & {
  /** The first match is marked, ignoring upper and lower case. */
  highlightText?: string;
  children?: string;
};

/** A text that marks what a search has found. */
export function HighlightableText({
  highlightText = '',
  children: text = '',
  ...rest
}: HighlightableTextProps) {
  const words = highlightText.trim();
  const start = words ? findWords(text, words) : -1;
  if (start < 0) return <Text {...rest}>{text}</Text>;

  const end = start + words.length;
  return (
    <Text {...rest}>
      {text.slice(0, start)}
      <Text brandColor="link" style={rest.style} type={rest.type}>
        {text.slice(start, end)}
      </Text>
      {text.slice(end)}
    </Text>
  );
}

import { Text, type TextProps } from './Text';

export type HighlightableTextProps = Omit<TextProps, 'children'> & {
  /** Its first occurrence is marked, whatever the case of its letters. */
  highlightText?: string;
  children?: string;
};

/** A text in which a search shows what it has found. */
export function HighlightableText({
  highlightText = '',
  children: text = '',
  ...rest
}: HighlightableTextProps) {
  const start = highlightText ? text.toLowerCase().indexOf(highlightText.toLowerCase()) : -1;
  if (start < 0) return <Text {...rest}>{text}</Text>;

  const end = start + highlightText.length;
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

import { type StyleProp, Text, type TextStyle } from 'react-native';

import { openWebPage } from '../openWebPage';

type TermsWebLinkProps = {
  title: string;
  url: string;
  style?: StyleProp<TextStyle>;
};

/** A link inside a running text. */
export function TermsWebLink({ title, url, style }: TermsWebLinkProps) {
  const handlePress = () => {
    // The text comes from outside, and other schemes could run code instead of showing a page.
    if (/^https?:\/\//i.test(url)) openWebPage(title, url);
  };

  return (
    <Text accessibilityRole="link" onPress={handlePress} style={style}>
      {title}
    </Text>
  );
}

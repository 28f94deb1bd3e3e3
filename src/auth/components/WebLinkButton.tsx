import { Keyboard } from 'react-native';

import { Text, type TextProps } from '@/components/text/Text';

import { openWebPage } from '../openWebPage';

type WebLinkButtonProps = Omit<TextProps, 'onPress' | 'children'> & {
  /** Also the title of the sheet in which the page opens. */
  title: string;
  url: string;
};

/** A text link to a web page, which opens inside the app. */
export function WebLinkButton({ title, url, ...rest }: WebLinkButtonProps) {
  const handlePress = () => {
    Keyboard.dismiss();
    openWebPage(title, url);
  };

  return (
    <Text {...rest} accessibilityLabel={title} accessibilityRole="link" onPress={handlePress}>
      {title}
    </Text>
  );
}

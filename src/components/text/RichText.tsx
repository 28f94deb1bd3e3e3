import { Fragment, type PropsWithChildren } from 'react';
import {
  type StyleProp,
  Text as NativeText,
  type TextStyle,
  View,
  type ViewProps,
  type ViewStyle,
} from 'react-native';

import { configService } from '@/config/configService';
import { useAppColors } from '@/hooks/useAppColors';
import { pressKeys } from '@/platform/accessibility/pressKeys';
import { shareSupportError } from '@/services/share/supportMail';
import { handleContactEmail } from '@/utils/contactEmail';

import { type RichTextPiece, splitRichText } from './richTextPieces';
import { Text, type TextProps } from './Text';

export type RichTextProps = Omit<TextProps, 'children' | 'containerStyle'> & {
  /** May hold inline tokens between "<{" and "}>" or "<<" and ">>". */
  children: string;
  /** Style of the wrapping view. */
  containerStyle?: StyleProp<ViewStyle>;
  /** Handed to the support e-mail that a `reportSupportError` token opens. */
  error?: unknown;
  /** For backgrounds on which the usual colour of links cannot be read. */
  linkStyle?: StyleProp<TextStyle>;
  /** "none" also fades the links. */
  pointerEvents?: ViewProps['pointerEvents'];
  getInlineActionStyle?: (id: string) => StyleProp<TextStyle>;
  onInlineActionPress?: (id: string) => void;
};

/** A text with links to support, to mail addresses and to actions of the screen. */
export function RichText({
  children,
  containerStyle,
  error,
  linkStyle,
  pointerEvents,
  getInlineActionStyle,
  onInlineActionPress,
  ...rest
}: RichTextProps) {
  const colors = useAppColors();
  const linkColor = pointerEvents === 'none' ? colors.fadeText : colors.link;

  const renderPiece = (piece: RichTextPiece) => {
    const support = configService.getSupportItems();
    switch (piece.type) {
      case 'reportSupportError':
        return (
          <Link color={linkColor} onPress={() => void shareSupportError(error)} style={linkStyle}>
            {support.email}
          </Link>
        );
      case 'mailToSupport':
        return (
          <Link
            color={linkColor}
            onPress={() => void handleContactEmail('mailto', support.email)}
            style={linkStyle}
          >
            {support.email}
          </Link>
        );
      case 'mailto':
        return (
          <Link
            color={linkColor}
            onPress={() => void handleContactEmail('mailto', piece.address)}
            style={linkStyle}
          >
            {piece.address}
          </Link>
        );
      case 'inlineAction':
        return (
          <Link
            color={linkColor}
            onPress={() => onInlineActionPress?.(piece.id)}
            style={[linkStyle, getInlineActionStyle?.(piece.id)]}
          >
            {piece.text}
          </Link>
        );
      case 'supportNumbers':
        return (
          piece.text +
          Object.entries(support.phone)
            .map(([region, number]) => `${number} ${region}`)
            .join('\n')
        );
      default:
        return piece.text;
    }
  };

  return (
    <View pointerEvents={pointerEvents} style={containerStyle}>
      <Text {...rest}>
        {splitRichText(children).map((piece, index) => (
          // The pieces of a text have no id, only their place.
          <Fragment key={index}>{renderPiece(piece)}</Fragment>
        ))}
      </Text>
    </View>
  );
}

type LinkProps = PropsWithChildren<{
  color: string;
  onPress: () => void;
  style?: StyleProp<TextStyle>;
}>;

/** A plain text, because a touch area would break the line. */
const Link = ({ color, onPress, style, children }: LinkProps) => (
  <NativeText
    {...pressKeys}
    accessibilityRole="link"
    onPress={onPress}
    style={[{ color }, style]}
    suppressHighlighting
  >
    {children}
  </NativeText>
);

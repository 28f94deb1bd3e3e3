import { Image, type ImageProps } from 'react-native';

import { AppConstants } from '@/constants/appConstants';
import { useThemeName } from '@/hooks/useThemeName';
import { testIdProps } from '@/utils/testIdProps';

const pictures = {
  '1': {
    dark: require('@/../assets/images/logo-for-dark-mode.png'),
    light: require('@/../assets/images/logo-for-light-mode.png'),
  },
  '2': {
    dark: require('@/../assets/images/logo-for-dark-mode2.png'),
    light: require('@/../assets/images/logo-for-light-mode2.png'),
  },
  '3': {
    dark: require('@/../assets/images/new-logo-for-dark-mode.png'),
    light: require('@/../assets/images/new-logo-for-light-mode.png'),
  },
};

export type LogoImageProps = Omit<ImageProps, 'source'> & {
  variant: keyof typeof pictures;
  /** Gives the image its test id and spoken label as the logo of a header. */
  isHeader?: boolean;
};

/** The app's logo for the theme in force. */
export function LogoImage({
  variant,
  isHeader = true,
  resizeMode = 'contain',
  ...rest
}: LogoImageProps) {
  const themeName = useThemeName();
  const name = `${AppConstants.APP_NAME}-header`;

  return (
    <Image
      {...(isHeader && testIdProps(name, { accessibilityLabel: name }))}
      accessible
      accessibilityRole="image"
      importantForAccessibility={variant === '3' ? 'no' : 'auto'}
      resizeMode={resizeMode}
      {...rest}
      source={pictures[variant][themeName]}
    />
  );
}

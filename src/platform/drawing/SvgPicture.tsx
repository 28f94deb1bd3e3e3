import { SvgXml } from 'react-native-svg';

export type SvgPictureProps = { markup: string; width: number; height: number };

/** Draws a picture that came as SVG markup. */
export function SvgPicture({ markup, width, height }: SvgPictureProps) {
  return <SvgXml height={height} width={width} xml={markup} />;
}

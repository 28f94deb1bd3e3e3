import { base64ToBytes } from '@/platform/files/base64';

export type ImageType = 'svg' | 'jpeg' | 'png';

const DATA_URL = /data:image\/([^;,]*);base64,(.*)$/s;

/** The pieces around each head of a PNG data URL: the image's Base64 data is the second. */
export const base64CodePng = (text: string): string[] => text.split('data:image/png;base64,');
export const base64CodeJpeg = (text: string): string[] => text.split('data:image/jpeg;base64,');

export const isSVGImage = (dataUrl: string): boolean =>
  DATA_URL.exec(dataUrl)?.[1]?.includes('svg') ?? false;

/** What an image's file holds: the text of an SVG, the Base64 data of the others. */
export function getImageData(data: string, type: ImageType): string {
  if (type === 'svg') return data;
  const image = (type === 'jpeg' ? base64CodeJpeg : base64CodePng)(data)[1];
  if (!image) throw new Error(`No ${type} image`);
  // Kept pictures begin with a blank, which strict Base64 decoders refuse.
  return image.trim();
}

const blackPaths = `
  <style>
    path {
      fill: black;
    }
  </style>
</svg>`;

/** The text of an SVG image, and the same with black paths to show on a light ground. */
export function decodeBase64(
  dataUrl: string,
): { previewData: string; downloadData: string } | null {
  const data = DATA_URL.exec(dataUrl)?.[2];
  if (data === undefined) return null;
  const downloadData = new TextDecoder().decode(base64ToBytes(data.trim()));
  return { previewData: downloadData.replace('</svg>', blackPaths), downloadData };
}

import type * as Library from '@napi-rs/canvas';

import type { Box, Line, Point } from './geometry';

let library: typeof Library | undefined;

/** The library is large, so it is loaded only when a map is opened. */
function loadLibrary() {
  if (!library) {
    library = require('@napi-rs/canvas') as typeof Library;
    const font = require.resolve('@fontsource/inter/files/inter-latin-500-normal.woff2');
    library.GlobalFonts.registerFromPath(font, 'Inter');
  }
  return library;
}

/** A picture of the part of the world inside the box. */
export function createSheet([xmin, ymin, xmax, ymax]: Box, width: number, height: number) {
  const canvas = loadLibrary().createCanvas(width, height);
  const pen = canvas.getContext('2d');
  pen.lineJoin = 'round';
  pen.lineCap = 'round';

  const toPixel = ([x, y]: Point): Point => [
    ((x - xmin) * width) / (xmax - xmin),
    ((ymax - y) * height) / (ymax - ymin),
  ];

  return {
    pen,
    toPixel,
    /** Begins a path along the lines, leaving out steps that are too small to see. */
    trace(lines: readonly Line[]) {
      pen.beginPath();
      for (const line of lines) {
        let last: Point | undefined;
        line.forEach((point, index) => {
          const [x, y] = toPixel(point);
          const isTiny = last && Math.abs(x - last[0]) + Math.abs(y - last[1]) < 1;
          if (isTiny && index < line.length - 1) return;
          if (last) pen.lineTo(x, y);
          else pen.moveTo(x, y);
          last = [x, y];
        });
      }
    },
    // Synchronous, because the canvas could be garbage-collected while another thread reads it.
    toPng: () => canvas.toBuffer('image/png'),
  };
}

export type Sheet = ReturnType<typeof createSheet>;

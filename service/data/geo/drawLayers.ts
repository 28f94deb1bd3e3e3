import { getAssets } from './assets';
import { createSheet, type Sheet } from './canvas';
import type { Layer, Mark } from './catalogue';
import { type Box, type Geometry, getLines, overlap, toRing, widen } from './geometry';

/** The number of corners of each mark, and the angle of the first corner. */
const corners: Partial<Record<Mark, [count: number, angle: number]>> = {
  square: [4, Math.PI / 4],
  diamond: [4, 0],
  triangle: [3, -Math.PI / 2],
};

const MARK_RADIUS = 5;

function draw(sheet: Sheet, geometry: Geometry, mark: Mark, color: string, scale: number) {
  const { pen } = sheet;
  pen.fillStyle = color;
  pen.strokeStyle = color;
  if (!('x' in geometry)) {
    sheet.trace(getLines(geometry));
    pen.lineWidth = (mark === 'line' ? 2.2 : 1) * scale;
    pen.fillStyle = `${color}66`;
    if (mark === 'area') pen.fill('evenodd');
    pen.stroke();
    return;
  }
  const [x, y] = sheet.toPixel([geometry.x, geometry.y]);
  const [count = 0, first = 0] = corners[mark] ?? [];
  const radius = MARK_RADIUS * scale * (count > 0 ? 1.3 : 1);
  pen.beginPath();
  if (count === 0) pen.arc(x, y, radius, 0, 2 * Math.PI);
  for (let corner = 0; corner < count; corner += 1) {
    const angle = first + (corner * 2 * Math.PI) / count;
    pen.lineTo(x + Math.cos(angle) * radius, y + Math.sin(angle) * radius);
  }
  pen.closePath();
  pen.fill();
  pen.strokeStyle = '#ffffff';
  pen.lineWidth = scale;
  pen.stroke();
}

/** Areas lie below lines, and both below points. */
const getDepth = ({ mark }: Layer) => ['line', 'area'].indexOf(mark);

/** `scale` is the number of pixels to a point of the screen. */
export function drawLayers(
  layers: Layer[],
  box: Box,
  width: number,
  height: number,
  scale: number,
) {
  const sheet = createSheet(box, width, height);
  const seen = widen(box, (2 * MARK_RADIUS * scale * (box[2] - box[0])) / width);
  for (const layer of [...layers].sort((one, other) => getDepth(other) - getDepth(one))) {
    for (const { geometry, box: own, attributes } of getAssets(layer)) {
      const color = layer.colors[attributes.status];
      if (color && overlap(own, seen)) draw(sheet, geometry, layer.mark, color, scale);
    }
  }
  return sheet.toPng();
}

const samples: Partial<Record<Mark, Geometry>> = {
  line: {
    paths: [
      [
        [-8, -4],
        [-2, 3],
        [2, -3],
        [8, 4],
      ],
    ],
  },
  area: { rings: [toRing([-7, -6, 7, 6])] },
};

export const drawLegend = ({ mark, colors }: Layer) =>
  Object.entries(colors).map(([label, color]) => {
    const sheet = createSheet([-10, -10, 10, 10], 48, 48);
    draw(sheet, samples[mark] ?? { x: 0, y: 0 }, mark, color, 3);
    return { label, imageData: sheet.toPng().toString('base64') };
  });

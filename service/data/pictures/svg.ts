type Value = string | number;

const escape = (text: string) =>
  text.replace(/&/g, '&amp;').replace(/</g, '&lt;').replace(/"/g, '&quot;');

const round = (value: Value) => (typeof value === 'number' ? Math.round(value * 10) / 10 : value);

/** One element; an attribute's name is written as SVG has it. */
export function element(name: string, attributes: Record<string, Value>, inside = ''): string {
  const list = Object.entries(attributes).map(([key, value]) => ` ${key}="${round(value)}"`);
  return `<${name}${list.join('')}>${inside}</${name}>`;
}

export type Point = readonly [x: number, y: number];

const join = (points: readonly Point[]) =>
  points.map(([x, y]) => `${round(x)},${round(y)}`).join(' ');

export const rect = (x: number, y: number, width: number, height: number, fill: string, rx = 0) =>
  element('rect', { x, y, width, height, fill, rx });

/** Shapes are polygons throughout: the picture viewer paints every path black. */
export const polygon = (points: readonly Point[], fill: string, opacity = 1) =>
  element('polygon', { points: join(points), fill, opacity });

export const polyline = (points: readonly Point[], stroke: string, width: number) =>
  element('polyline', {
    points: join(points),
    fill: 'none',
    stroke,
    'stroke-width': width,
    'stroke-linejoin': 'round',
    'stroke-linecap': 'round',
  });

export const line = ([x1, y1]: Point, [x2, y2]: Point, stroke: string, width = 1) =>
  element('line', { x1, y1, x2, y2, stroke, 'stroke-width': width });

export const circle = (cx: number, cy: number, r: number, fill: string, opacity = 1) =>
  element('circle', { cx, cy, r, fill, opacity });

type TextStyle = {
  size?: number;
  fill?: string;
  weight?: number;
  anchor?: 'start' | 'middle' | 'end';
};

export const label = (
  text: string,
  [x, y]: Point,
  { size = 18, fill = '#44546a', weight = 400, anchor = 'start' }: TextStyle = {},
) =>
  element(
    'text',
    { x, y, fill, 'font-size': size, 'font-weight': weight, 'text-anchor': anchor },
    escape(text),
  );

/** A fill that runs from one colour at the top to another at the bottom. */
export const gradient = (id: string, colors: readonly string[]) =>
  element(
    'linearGradient',
    { id, x1: 0, y1: 0, x2: 0, y2: 1 },
    colors
      .map((color, index) =>
        element('stop', { offset: index / (colors.length - 1), 'stop-color': color }),
      )
      .join(''),
  );

export const drawing = (width: number, height: number, parts: readonly string[]) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}" font-family="Inter, Helvetica, Arial, sans-serif">${parts.join('')}</svg>`;

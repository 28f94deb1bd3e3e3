import { writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { join } from 'node:path';

import CanvasKitInit from 'canvaskit-wasm';
import svg2ttf from 'svg2ttf';

import { contoursOf, pathData, wound } from './contours.mjs';
import { glyphs } from './glyphs.mjs';

/**
 * Draws the app's icon font, `node scripts/icon-font/build.mjs`: the TrueType file and, beside it,
 * its selection file and the table from which the app learns the names and code points of its
 * glyphs.
 */
const EM = 1024;
/** The grid of the icon set, without the unit that it leaves empty on each side. */
const GRID = { from: 1, size: 22 };
const STROKE = 1.6;
const DESCENT = 64;
const FIRST_CODE = 59648;
const CREATED = Date.UTC(2025, 0, 1) / 1000;

const require = createRequire(import.meta.url);
const outlines = require('@tabler/icons/tabler-nodes-outline.json');
const fills = require('@tabler/icons/tabler-nodes-filled.json');
const CanvasKit = await CanvasKitInit();

const read = (d) => CanvasKit.Path.MakeFromSVGString(d);
const combined = (operation) => (one, other) => CanvasKit.Path.MakeFromOp(one, other, operation);

function drawingOf(set, name) {
  if (!set[name]) throw new Error(`The icon set has no drawing "${name}"`);
  return set[name].map(([, { d }]) => read(d));
}

/** Turns lines into outlines, as a pen drawn along them would leave. */
const inked = (path) =>
  path.makeStroked({
    width: STROKE,
    cap: CanvasKit.StrokeCap.Round,
    join: CanvasKit.StrokeJoin.Round,
    precision: EM / GRID.size,
  });

/** One outline per glyph, scaled to the em and centred in the glyph's width. */
function draw({ outline, filled, strokes = [], areas = [], holes = [], width = EM }) {
  const lines = [...(outline ? drawingOf(outlines, outline) : []), ...strokes.map(read)];
  const solid = [...(filled ? drawingOf(fills, filled) : []), ...areas.map(read)];
  const inkedArea = [...solid, ...lines.map(inked)].reduce(combined(CanvasKit.PathOp.Union));
  const shape = holes.map(read).reduce(combined(CanvasKit.PathOp.Difference), inkedArea);

  const [left, , right] = shape.computeTightBounds();
  const centre = width === EM ? GRID.from + GRID.size / 2 : (left + right) / 2;
  const scale = EM / GRID.size;
  const place = (x, y) => [(x - centre) * scale + width / 2, (y - GRID.from) * scale];
  return wound(CanvasKit, contoursOf(CanvasKit, shape, place));
}

const taken = new Set(glyphs.map(({ code }) => code));
let nextCode = FIRST_CODE;
function freeCode() {
  while (taken.has(nextCode)) nextCode += 1;
  return nextCode++;
}

const drawings = glyphs.map((glyph) => ({
  name: glyph.name,
  code: glyph.code ?? freeCode(),
  width: glyph.width ?? EM,
  contours: draw(glyph),
}));

/** The form of the selection file of the IcoMoon app, which can open it. */
const icons = drawings.map(({ name, code, width, contours }, index) => ({
  icon: {
    paths: [contours.map(pathData).join('')],
    attrs: [{}],
    ...(width !== EM && { width }),
    isMulticolor: false,
    isMulticolor2: false,
    grid: 0,
    tags: [name],
  },
  attrs: [{}],
  properties: { order: index + 1, id: index, name, prevSize: 32, code },
  setIdx: 0,
  setId: 0,
  iconIdx: index,
}));

const preferences = {
  showGlyphs: true,
  showQuickUse: true,
  showQuickUse2: true,
  showSVGs: true,
  fontPref: {
    prefix: 'icon-',
    metadata: { fontFamily: 'icomoon', majorVersion: 1, minorVersion: 0 },
    metrics: { emSize: EM, baseline: (DESCENT / EM) * 100, whitespace: 50 },
    embed: false,
    resetPoint: FIRST_CODE,
  },
  imagePref: {
    prefix: 'icon-',
    png: true,
    useClassSelector: true,
    color: 0,
    bgColor: 16777215,
    classSelector: '.icon',
    name: 'icomoon',
  },
  historySize: 50,
  showCodes: true,
  gridSize: 16,
  showGrid: false,
};

/** In fonts y grows upwards from the baseline, in drawings downwards from the top. */
const flipped = ([x, y]) => [x, EM - DESCENT - y];
const upright = ({ start, curves }) => ({
  start: flipped(start),
  curves: curves.map((curve) => curve.map(flipped)),
});

const svgFont = `<svg xmlns="http://www.w3.org/2000/svg"><defs><font id="IcoMoon" horiz-adv-x="${EM}">
<font-face font-family="IcoMoon" units-per-em="${EM}" ascent="${EM - DESCENT}" descent="-${DESCENT}"/>
<missing-glyph horiz-adv-x="${EM}"/>
${drawings
  .map(
    ({ name, code, width, contours }) =>
      `<glyph glyph-name="${name.replace('/', '.')}" unicode="&#${code};" horiz-adv-x="${width}" d="${contours.map(upright).map(pathData).join('')}"/>`,
  )
  .join('\n')}
</font></defs></svg>`;

const folder = join(import.meta.dirname, '../../assets/fonts');
const font = svg2ttf(svgFont, {
  ts: CREATED,
  copyright: 'Drawn from Tabler Icons, MIT licence',
});
writeFileSync(join(folder, 'icomoon.ttf'), font.buffer);
writeFileSync(
  join(folder, 'icomoon.json'),
  JSON.stringify({
    IcoMoonType: 'selection',
    icons,
    height: EM,
    metadata: { name: 'icomoon' },
    preferences,
  }),
);
const codes = drawings.map(({ name, code }) => [
  name.includes('/') ? name : `Tavrin/${name}`,
  code,
]);
writeFileSync(
  join(folder, 'glyphs.json'),
  `${JSON.stringify(Object.fromEntries(codes), null, 2)}\n`,
);
console.log(`${drawings.length} glyphs, ${font.buffer.length} bytes`);

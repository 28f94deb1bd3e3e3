import { createSheet, type Sheet } from './canvas';
import { type Box, HALF_WORLD, overlap, type Point, project, widen } from './geometry';
import { getLands, type Land } from './outlines';
import { places } from './places';

type Look = {
  sea: string;
  /** A band of shallow water along the coasts. */
  shelf?: string;
  /** Either one colour, or five for ice, tundra, forest, desert and the tropics. */
  land: string | [string, string, string, string, string];
  border?: string;
  text?: string;
};

/** By the last part of each base map's address. */
const looks = new Map<string, Look>([
  ['osm', { sea: '#aad3df', land: '#f2efe9', border: '#b9a3b8', text: '#5c4d5c' }],
  ['World_Dark_Gray_Base', { sea: '#232227', land: '#474749', border: '#666668', text: '#b4b4b6' }],
  [
    'World_Light_Gray_Base',
    { sea: '#d0cfd4', land: '#efefef', border: '#c4c4c4', text: '#77777a' },
  ],
  ['World_Street_Map', { sea: '#b5d9f2', land: '#f3eccf', border: '#b8a48a', text: '#5a4a38' }],
  [
    'World_Imagery',
    {
      sea: '#0b2a4a',
      shelf: '#14507a',
      land: ['#e8eef0', '#6d7358', '#35552c', '#b99b68', '#24491f'],
    },
  ],
  ['World_Ocean_Base', { sea: '#8db3e2', shelf: '#c2d9f2', land: '#e9e7dc' }],
  [
    'World_Topo_Map',
    {
      sea: '#bfe3f7',
      shelf: '#d6eefb',
      land: ['#ffffff', '#e9ecdf', '#d8e8c4', '#f3ecd6', '#c8e0b4'],
      border: '#a99fb0',
      text: '#55505a',
    },
  ],
]);

/** The latitude at which each of the five colours is pure. */
const belts = [78, 66, 48, 25, 5];

const SIZE = 512;
export const MAX_ZOOM = 19;
export const hasLook = (name: string) => looks.has(name);

function getLandFill({ pen, toPixel }: Sheet, { land }: Look) {
  if (typeof land === 'string') return land;
  const fill = pen.createLinearGradient(
    0,
    toPixel([0, HALF_WORLD])[1],
    0,
    toPixel([0, -HALF_WORLD])[1],
  );
  land.forEach((color, index) => {
    const share = project([0, belts[index] ?? 0])[1] / HALF_WORLD / 2;
    fill.addColorStop(0.5 - share, color);
    fill.addColorStop(0.5 + share, color);
  });
  return fill;
}

const getWidth = ({ box }: Land) => box[2] - box[0];

/** Names of countries that are wide enough for their name, and, when zoomed in, of towns. */
function listLabels(zoom: number, metresPerPixel: number): [text: string, at: Point][] {
  if (zoom >= 6) return places.map(({ name, at }) => [name, project(at)]);
  const mainlands = new Map<string, Land>();
  for (const land of getLands('110m')) {
    const known = mainlands.get(land.country);
    if (!known || getWidth(land) > getWidth(known)) mainlands.set(land.country, land);
  }
  return [...mainlands.values()]
    .filter((land) => getWidth(land) / metresPerPixel > 11 * land.country.length + 30)
    .map(({ country, box }) => [country, [(box[0] + box[2]) / 2, (box[1] + box[3]) / 2]]);
}

export function drawTile(name: string, zoom: number, column: number, row: number) {
  const look = looks.get(name);
  if (!look) throw new Error(`There is no base map ${name}`);
  const side = (2 * HALF_WORLD) / 2 ** zoom;
  const [west, north] = [column * side - HALF_WORLD, HALF_WORLD - row * side];
  const box: Box = [west, north - side, west + side, north];
  const sheet = createSheet(box, SIZE, SIZE);
  const { pen } = sheet;
  const seen = widen(box, side / 16);
  const lands = getLands(zoom < 6 ? '50m' : '10m').filter((land) => overlap(land.box, seen));

  pen.fillStyle = look.sea;
  pen.fillRect(0, 0, SIZE, SIZE);
  sheet.trace(lands.flatMap(({ rings }) => rings));
  if (look.shelf) {
    pen.strokeStyle = `${look.shelf}80`;
    for (const width of [4 + 3 * zoom, 2 + zoom]) {
      pen.lineWidth = Math.min(width, 30);
      pen.stroke();
    }
  }
  const fill = getLandFill(sheet, look);
  pen.fillStyle = fill;
  pen.fill();
  pen.strokeStyle = look.border ?? fill;
  pen.lineWidth = 1;
  pen.stroke();

  if (look.text) {
    pen.font = '20px Inter';
    pen.textAlign = 'center';
    pen.fillStyle = look.text;
    for (const [text, at] of listLabels(zoom, side / SIZE)) {
      const [x, y] = sheet.toPixel(at);
      if (Math.abs(x - SIZE / 2) < SIZE && Math.abs(y - SIZE / 2) < SIZE) pen.fillText(text, x, y);
    }
  }
  return sheet.toPng();
}

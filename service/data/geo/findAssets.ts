import { Refusal } from '../../service';
import { type Asset, fieldAliases, getAssets } from './assets';
import type { Layer } from './catalogue';
import { type Box, getBox, intersects, type Line, overlap, toRing } from './geometry';

/** "xmin,ymin,xmax,ymax" */
export function readBox(text = ''): Box {
  const [xmin = NaN, ymin = NaN, xmax = NaN, ymax = NaN] = text.split(',').map(Number);
  if (!(xmin < xmax && ymin < ymax)) throw new Refusal(400, 'Invalid envelope');
  return [xmin, ymin, xmax, ymax];
}

function readArea(geometry = '', geometryType = ''): Line[] {
  if (geometryType === 'esriGeometryEnvelope') return [toRing(readBox(geometry))];
  if (geometryType !== 'esriGeometryPolygon') throw new Refusal(400, 'Invalid geometry type');
  try {
    const { rings } = JSON.parse(geometry) as { rings: Line[] };
    return rings.map((ring) => ring.map(([x, y]) => [x, y]));
  } catch {
    throw new Refusal(400, 'Invalid polygon');
  }
}

const condition = /LOWER\((\w+)\) LIKE '((?:[^']|'')*)'(?: OR (?=.)|$)/gy;

/** Conditions of the form LOWER(field) LIKE 'pattern', joined by OR. */
function readWhere(where: string): (asset: Asset) => boolean {
  const matches = [...where.matchAll(condition)];
  const isWhole = matches.map(([text]) => text).join('') === where;
  if (!isWhole || matches.some(([, field = '']) => !Object.hasOwn(fieldAliases, field))) {
    throw new Refusal(400, 'Invalid where clause');
  }
  const tests = matches.map(([, field = '', literal = '']) => {
    const source = literal
      .replaceAll("''", "'")
      .replace(/[\\^$.*+?()[\]{}|]/g, '\\$&')
      .replaceAll('_', '.')
      .replace(/%+/g, '.*');
    return { field, pattern: new RegExp(`^${source}$`) };
  });
  return ({ attributes }) =>
    tests.some(({ field, pattern }) => pattern.test(String(attributes[field] ?? '').toLowerCase()));
}

type Query = { geometry?: string; geometryType?: string; where?: string };

export function findAssets(layer: Layer, { geometry, geometryType, where }: Query): Asset[] {
  const area = readArea(geometry, geometryType);
  const box = getBox(area);
  const isWanted = where ? readWhere(where) : () => true;
  return getAssets(layer).filter(
    (asset) => overlap(asset.box, box) && isWanted(asset) && intersects(asset.geometry, area),
  );
}

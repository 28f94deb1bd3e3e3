import { type Extent, getCenter, intersects } from 'ol/extent.js';
import type { FrameState } from 'ol/Map.js';

import { getLoadedExtent, isInWindow, loadImage, type Sheet } from './sheet';

type Tile = { image: HTMLImageElement; extent: Extent; level: string; hasLoaded: boolean };

/** The number of tiles that are kept in case the user moves back. */
const KEPT_TILES = 150;

/**
 * Shows the base map's tiles on the sheet, loading those in the middle first and some beyond the
 * edges. `onFirstEnd` is called once, when the first of them has come or failed.
 */
export function createTiles({ layer, follow, place, remove }: Sheet, onFirstEnd: () => void) {
  let hasEnd = false;
  const tiles = new Map<string, Tile>();
  let wanted: { extent: Extent; level: string; keys: string[] } | undefined;

  function drop(isDue: (tile: Tile) => boolean) {
    for (const [key, tile] of tiles) {
      if (!isDue(tile)) continue;
      tiles.delete(key);
      remove(tile.image);
      // Cancels the request, which would delay others.
      if (!tile.hasLoaded) tile.image.src = '';
    }
  }

  /**
   * Tiles of another zoom level or base map fill gaps until all wanted tiles have loaded; then they
   * are removed.
   */
  function dropOthers() {
    if (wanted?.keys.every((key) => tiles.get(key)?.hasLoaded))
      drop(({ level }) => level !== wanted?.level);
  }

  function endFirst() {
    if (!hasEnd) onFirstEnd();
    hasEnd = true;
  }

  async function load(key: string, tile: Tile, address: string) {
    tiles.set(key, tile);
    const isWanted = () => tiles.get(key) === tile;
    tile.hasLoaded = await loadImage(tile.image, address, { isWanted, onFailure: endFirst });
    if (!isWanted()) return;
    endFirst();
    place(tile.image, tile.extent, 0);
    dropOthers();
  }

  follow((frame: FrameState) => {
    const source = layer.getSource();
    if (!source) return;
    const { center, resolution, projection } = frame.viewState;
    const grid = source.getTileGridForProjection(projection);
    const zoom = grid.getZForResolution(resolution);
    const level = `${source.getKey()} ${zoom}`;
    if (wanted?.level === level && isInWindow(wanted.extent, frame)) return;

    const extent = getLoadedExtent(frame);
    drop((tile) =>
      intersects(tile.extent, extent)
        ? !tile.hasLoaded && tile.level !== level
        : !tile.hasLoaded || tiles.size > KEPT_TILES,
    );

    const places: number[][] = [];
    grid.forEachTileCoord(extent, zoom, (place) => places.push(place));
    const getDistance = (place: number[]) => {
      const [x, y] = getCenter(grid.getTileCoordExtent(place));
      return Math.hypot(x - center[0], y - center[1]);
    };
    places.sort((one, other) => getDistance(one) - getDistance(other));
    wanted = { extent, level, keys: [] };
    for (const place of places) {
      // Tiles beyond the date line repeat the other side of the world. Beyond the poles there are
      // none.
      const known = source.getTileCoordForTileUrlFunction(place, projection);
      const address = known && source.getTileUrlFunction()(known, 1, projection);
      if (!address) continue;
      const key = `${level} ${place}`;
      wanted.keys.push(key);
      if (tiles.has(key)) continue;
      const tile = { image: new Image(), extent: grid.getTileCoordExtent(place), level };
      void load(key, { ...tile, hasLoaded: false }, address);
    }
    dropOthers();
  });
}

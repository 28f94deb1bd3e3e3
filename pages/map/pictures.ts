import type { Extent } from 'ol/extent.js';
import { getRequestUrl } from 'ol/source/arcgisRest.js';
import { getRequestExtent } from 'ol/source/Image.js';
import type { FrameState } from 'ol/Map.js';

import { getLoadedExtent, isInWindow, isMoving, loadImage, type Sheet } from './sheet';
import { tell } from './tell';

export type Picture = {
  url: string;
  /** The parameters that tell the service what to draw. */
  params: Record<string, string>;
  opacity: number;
};

/** The last picture stays until the next one, with the current `address`, has loaded. */
type Shown = {
  picture: Picture;
  order: number;
  image?: HTMLImageElement;
  address?: string;
  isMissed?: boolean;
};

/** The first failure may only mean that the token is too old. */
const LASTING_FAILURE = 2;

const format = { f: 'image', format: 'png32', transparent: true };

/**
 * Shows the pictures of the map services on the sheet, for the view at which the map has come to
 * rest.
 */
export function createPictures({ follow, place, remove }: Sheet) {
  const shown = new Map<string, Shown>();
  let wanted: (Pick<FrameState, 'viewState' | 'pixelRatio'> & { extent: Extent }) | undefined;

  let lacksLayer = false;
  function reportMissed() {
    const data = [...shown.values()].some(({ isMissed }) => isMissed);
    if (data !== lacksLayer) tell({ type: 'lacksLayer', data });
    lacksLayer = data;
  }

  async function load(entry: Shown) {
    if (!wanted) return;
    const { extent, pixelRatio, viewState } = wanted;
    const { url, params } = entry.picture;
    const query = { ...format, ...params };
    const { resolution, projection } = viewState;
    const address = getRequestUrl(url, extent, resolution, pixelRatio, projection, query);
    if (entry.address === address) return;
    entry.address = address;
    const image = new Image();
    const isWanted = () => entry.address === address;
    let failures = 0;
    const onFailure = () => {
      tell({ type: 'layerLoadFailed' });
      failures += 1;
      if (failures === LASTING_FAILURE) entry.isMissed = true;
      reportMissed();
    };
    await loadImage(image, address, { isWanted, onFailure });
    if (!isWanted()) return;
    entry.isMissed = false;
    reportMissed();
    if (entry.image) remove(entry.image);
    entry.image = image;
    image.style.opacity = String(entry.picture.opacity);
    place(image, extent, entry.order);
  }

  follow((frame) => {
    const { viewState, pixelRatio } = frame;
    const isSharp = wanted?.viewState.resolution === viewState.resolution;
    if (wanted && (isMoving(frame) || (isSharp && isInWindow(wanted.extent, frame)))) return;
    const area = getLoadedExtent(frame);
    const extent = getRequestExtent(area, viewState.resolution, pixelRatio, 1);
    wanted = { extent, viewState, pixelRatio };
    shown.forEach(load);
  });

  return function show(pictures: Map<string, Picture>) {
    for (const [name, entry] of shown) {
      if (pictures.has(name)) continue;
      shown.delete(name);
      entry.address = undefined;
      if (entry.image) remove(entry.image);
    }
    reportMissed();
    for (const [name, picture] of pictures) {
      const entry = shown.get(name) ?? { picture, order: shown.size + 1 };
      shown.set(name, entry);
      entry.picture = picture;
      if (entry.image) entry.image.style.opacity = String(picture.opacity);
      void load(entry);
    }
  };
}

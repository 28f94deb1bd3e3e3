import { buffer, containsExtent, type Extent } from 'ol/extent.js';
import { decodeFallback } from 'ol/Image.js';
import Layer from 'ol/layer/Layer.js';
import type OlMap from 'ol/Map.js';
import type { FrameState } from 'ol/Map.js';
import type XYZ from 'ol/source/XYZ.js';
import ViewHint from 'ol/ViewHint.js';

/** In points: so far beyond the window the map is loaded, so that a pan finds its edges ready. */
const MARGIN = 100;

/** In points: a sheet that is moved further is laid out anew. */
const MOST_SHIFT = 4000;

export const getLoadedExtent = ({ extent, viewState }: FrameState) =>
  buffer(extent ?? [], MARGIN * viewState.resolution);

export const isInWindow = (loaded: Extent, { extent }: FrameState) =>
  containsExtent(loaded, extent ?? []);

export const isMoving = ({ viewHints }: FrameState) =>
  viewHints[ViewHint.ANIMATING] > 0 || viewHints[ViewHint.INTERACTING] > 0;

/** In milliseconds: so long after each failure a picture is asked for again. */
const RETRY_DELAYS = [3000, 15_000];

type LoadOptions = { isWanted: () => boolean; onFailure?: () => void };

/**
 * Decoded beforehand, a picture holds up no frame. One that fails is tried again for a while, as
 * nothing else fills its place until the map is moved. Says whether it has come.
 */
export async function loadImage(
  image: HTMLImageElement,
  address: string,
  { isWanted, onFailure }: LoadOptions,
) {
  // A screen reader would read out the address of each tile.
  image.alt = '';
  const load = () =>
    decodeFallback(image, address).then(
      () => true,
      () => false,
    );
  let hasLoaded = await load();
  for (const delay of RETRY_DELAYS) {
    if (hasLoaded || !isWanted()) break;
    onFailure?.();
    await new Promise((resolve) => setTimeout(resolve, delay));
    if (isWanted()) hasLoaded = await load();
  }
  return hasLoaded;
}

/** Between two pixels a picture would be blurred, and leave gaps to its neighbours. */
const toPixels = (points: number) => Math.round(points * devicePixelRatio) / devicePixelRatio;

/**
 * All pictures of the map lie on one element, which the browser moves and scales as a whole: while
 * a finger moves the map, nothing is drawn. Followers hear of each frame.
 */
export function createSheet(map: OlMap) {
  const element = document.createElement('div');
  element.className = 'sheet';
  const extents = new Map<HTMLImageElement, Extent>();
  const followers: ((frame: FrameState) => void)[] = [];
  let laidOut: (FrameState['viewState'] & { size: number[] }) | undefined;

  function layOut(image: HTMLImageElement, [west, south, east, north]: Extent) {
    if (!laidOut) return;
    const { center, resolution, size } = laidOut;
    const getX = (place: number) => toPixels(size[0] / 2 + (place - center[0]) / resolution);
    const getY = (place: number) => toPixels(size[1] / 2 + (center[1] - place) / resolution);
    image.style.left = `${getX(west)}px`;
    image.style.top = `${getY(north)}px`;
    image.style.width = `${getX(east) - getX(west)}px`;
    image.style.height = `${getY(south) - getY(north)}px`;
  }

  function render(frame: FrameState) {
    const { viewState, size } = frame;
    const getMove = ({ center, resolution }: FrameState['viewState']) => ({
      x: toPixels((center[0] - viewState.center[0]) / viewState.resolution),
      y: toPixels((viewState.center[1] - center[1]) / viewState.resolution),
      scale: resolution / viewState.resolution,
    });
    const isFit = (known: NonNullable<typeof laidOut>) => {
      const { x, y, scale } = getMove(known);
      return (
        String(known.size) === String(size) &&
        Math.hypot(x, y) < MOST_SHIFT &&
        (isMoving(frame) ? scale > 0.6 && scale < 1.7 : scale === 1)
      );
    };
    if (!laidOut || !isFit(laidOut)) {
      laidOut = { ...viewState, size };
      extents.forEach((extent, image) => layOut(image, extent));
      // A map that was out of sight reports where it is only in its second frame.
      frame.animate = true;
    }
    const { x, y, scale } = getMove(laidOut);
    element.style.transform = `translate(${x}px, ${y}px) scale(${scale})`;
    for (const follow of followers) follow(frame);
    return element;
  }

  const layer = new Layer<XYZ>({ render, zIndex: 0 });
  map.addLayer(layer);

  return {
    /** Its source is named as that of the map. */
    layer,
    follow: (follower: (frame: FrameState) => void) => followers.push(follower),
    /** Those of a higher `order` lie above. */
    place(image: HTMLImageElement, extent: Extent, order: number) {
      extents.set(image, extent);
      image.style.zIndex = String(order);
      layOut(image, extent);
      element.append(image);
    },
    remove(image: HTMLImageElement) {
      extents.delete(image);
      image.remove();
    },
  };
}

export type Sheet = ReturnType<typeof createSheet>;

import { buffer, containsExtent, type Extent } from 'ol/extent.js';
import { decodeFallback } from 'ol/Image.js';
import Layer from 'ol/layer/Layer.js';
import type OlMap from 'ol/Map.js';
import type { FrameState } from 'ol/Map.js';
import type XYZ from 'ol/source/XYZ.js';
import ViewHint from 'ol/ViewHint.js';

/**
 * In points: the map is loaded this far beyond the window, so that its edges are ready when it is
 * moved.
 */
const MARGIN = 100;

/** In points: if the sheet is moved further, its pictures are positioned again. */
const MOST_SHIFT = 4000;

export const getLoadedExtent = ({ extent, viewState }: FrameState) =>
  buffer(extent ?? [], MARGIN * viewState.resolution);

export const isInWindow = (loaded: Extent, { extent }: FrameState) =>
  containsExtent(loaded, extent ?? []);

export const isMoving = ({ viewHints }: FrameState) =>
  viewHints[ViewHint.ANIMATING] > 0 || viewHints[ViewHint.INTERACTING] > 0;

/** In milliseconds: the pause after the first failure; each further one is twice as long. */
const RETRY_DELAY = 3000;

/** Ends early when the device is online again. */
const pause = (delay: number) =>
  new Promise<void>((resolve) => {
    const end = () => {
      clearTimeout(timer);
      removeEventListener('online', end);
      resolve();
    };
    const timer = setTimeout(end, delay);
    addEventListener('online', end);
  });

type LoadOptions = { isWanted: () => boolean; onFailure?: () => void };

/**
 * Loads and decodes a picture, so that showing it delays no frame. After a failure it tries again
 * as long as the picture is wanted, since nothing else would fill the gap until the map is moved.
 * Returns whether it succeeded.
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
  for (let delay = RETRY_DELAY; !hasLoaded && isWanted(); delay *= 2) {
    onFailure?.();
    await pause(delay);
    if (isWanted()) hasLoaded = await load();
  }
  return hasLoaded;
}

/**
 * Rounds to whole device pixels, as a picture between them would be blurred and leave gaps to its
 * neighbours.
 */
const toPixels = (points: number) => Math.round(points * devicePixelRatio) / devicePixelRatio;

/**
 * One element holds all pictures of the map. The browser moves and scales it as a whole, so nothing
 * is drawn while a finger moves the map. Followers are called for each frame.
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
      // Requests a second frame, because a map that was hidden reports its position only then.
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
    /** The map's attribution comes from the source of this layer. */
    layer,
    follow: (follower: (frame: FrameState) => void) => followers.push(follower),
    /** Pictures with a higher `order` are on top. */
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

/** A name in the form in which keys contain it. */
export const getKey = (name: string) => name.replaceAll(' ', '');

/** The key of a layer, or of a legend. */
export const joinKey = (serviceKey: string, id: string | number) => `${serviceKey}_${id}`;

/** A header key stands for all layers below it, and is not a layer itself. */
export const isHeaderKey = (key: string) => key.includes('header');

/** The two halves of a layer key; `layerKey` is the key of its service. */
export function getLayerDetail(key: string) {
  const place = key.lastIndexOf('_');
  if (place < 0) return { layerKey: key, layerId: '' };
  return { layerKey: key.slice(0, place), layerId: key.slice(place + 1) };
}

/** A name as it stands in keys. */
export const getKey = (name: string) => name.replaceAll(' ', '');

/** The key of a layer, or of a legend. */
export const joinKey = (serviceKey: string, id: string | number) => `${serviceKey}_${id}`;

/** A header key stands for everything below it, and is no layer itself. */
export const isHeaderKey = (key: string) => key.includes('header');

/** The two halves of a layer key; `layerKey` is the key of its service. */
export function getLayerDetail(key: string) {
  const place = key.lastIndexOf('_');
  if (place < 0) return { layerKey: key, layerId: '' };
  return { layerKey: key.slice(0, place), layerId: key.slice(place + 1) };
}

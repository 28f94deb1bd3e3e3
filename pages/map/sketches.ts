import VectorLayer from 'ol/layer/Vector.js';
import type OlMap from 'ol/Map.js';
import VectorSource from 'ol/source/Vector.js';
import Circle from 'ol/style/Circle.js';
import Fill from 'ol/style/Fill.js';
import Stroke from 'ol/style/Stroke.js';
import Style from 'ol/style/Style.js';

/** A white edge makes shapes visible on all seven base maps. */
export function createStyle(color: string, radius = 6): Style[] {
  const edge = (width: number) => new Stroke({ color: '#ffffff', width });
  return [
    new Style({ stroke: edge(6), fill: new Fill({ color: `${color}26` }) }),
    new Style({
      stroke: new Stroke({ color, width: 3 }),
      image: new Circle({ radius, fill: new Fill({ color }), stroke: edge(2) }),
    }),
  ];
}

/** A layer above the assets, for shapes that the user draws or selects. */
export function addSketchLayer(map: OlMap, style: Style[]) {
  const source = new VectorSource();
  const layer = new VectorLayer({ source, style, zIndex: 2, updateWhileInteracting: true });
  // Hidden while empty, as it would be drawn for each step of a move.
  const hideEmpty = () => layer.setVisible(!source.isEmpty());
  source.on('change', hideEmpty);
  hideEmpty();
  map.addLayer(layer);
  return source;
}

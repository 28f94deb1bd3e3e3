import MultiPoint from 'ol/geom/MultiPoint.js';
import SimpleGeometry from 'ol/geom/SimpleGeometry.js';
import Draw from 'ol/interaction/Draw.js';
import type OlMap from 'ol/Map.js';
import Style from 'ol/style/Style.js';

type Drawing = {
  type: 'Polygon' | 'LineString';
  style: Style[];
  /** Called at the first tap. */
  onStart?: () => void;
  onEnd: (geometry: SimpleGeometry) => void;
  /** Called for each change while the shape is drawn. */
  onChange?: (geometry: SimpleGeometry) => void;
};

/** Marks each tapped corner, as touch screens have no pointer that shows it. */
const markCorners = (style: Style[]) =>
  new Style({
    image: style.at(-1)?.getImage() ?? undefined,
    geometry(feature) {
      const geometry = feature.getGeometry();
      if (!(geometry instanceof SimpleGeometry)) return undefined;
      return new MultiPoint(geometry.getFlatCoordinates(), 'XY');
    },
  });

/** Lets the user draw one shape at a time. */
export function createPen(map: OlMap) {
  let active: { draw: Draw; type: Drawing['type'] } | undefined;

  const stop = (type = active?.type) => {
    if (!active || active.type !== type) return;
    map.removeInteraction(active.draw);
    active = undefined;
  };

  return {
    stop,
    isDrawing: () => active !== undefined,
    finish(type: Drawing['type']) {
      if (active?.type === type) active.draw.finishDrawing();
    },
    start({ type, style, onStart, onEnd, onChange }: Drawing) {
      stop();
      const draw = new Draw({
        type,
        stopClick: true,
        snapTolerance: 18,
        style: [...style, markCorners(style)],
      });
      draw.on('drawstart', ({ feature }) => {
        onStart?.();
        const geometry = feature.getGeometry();
        if (geometry instanceof SimpleGeometry) geometry.on('change', () => onChange?.(geometry));
      });
      draw.on('drawend', ({ feature }) => {
        const geometry = feature.getGeometry();
        // If removed at once, the map would handle the tap that ended the shape.
        setTimeout(() => {
          if (active?.draw !== draw) return;
          stop();
          if (geometry instanceof SimpleGeometry) onEnd(geometry);
        });
      });
      active = { draw, type };
      map.addInteraction(draw);
    },
  };
}

export type Pen = ReturnType<typeof createPen>;

import Feature from 'ol/Feature.js';
import type OlMap from 'ol/Map.js';
import { getLength } from 'ol/sphere.js';

import type { MapPageFunctions } from '@/features/maps/mapPageTypes';

import { formatDistance } from './distances';
import type { Pen } from './pen';
import { addSketchLayer, createStyle } from './sketches';
import { tell } from './tell';

export function createMeasureTool(map: OlMap, pen: Pen) {
  const style = createStyle('#1a5fd0');
  const lines = addSketchLayer(map, style);
  let currentUnit = 'Metric';
  let metres = 0;
  let canFinish = false;

  const getMeasurement = () => ({
    measurementValue: formatDistance(metres, currentUnit),
    currentUnit,
  });

  function setCanFinish(can: boolean) {
    if (can !== canFinish) tell({ type: 'enableFinishDrawingButton', data: can });
    canFinish = can;
  }

  function clearLine() {
    lines.clear();
    metres = 0;
    setCanFinish(false);
  }

  function clearMeasurementTool() {
    pen.stop('LineString');
    clearLine();
  }

  /** A measured line stays until the first tap of the next one. */
  const drawLine = () =>
    pen.start({
      type: 'LineString',
      style,
      onStart: clearLine,
      // The last point only follows the pointer.
      onChange: (line) => setCanFinish((line.getCoordinates()?.length ?? 0) > 2),
      onEnd(line) {
        lines.addFeature(new Feature(line));
        metres = getLength(line);
        setCanFinish(false);
        tell({ type: 'hasDrawnMeasurement', data: getMeasurement() });
        drawLine();
      },
    });

  return {
    clearMeasurementTool,
    addRemoveMeasurementTool() {
      clearMeasurementTool();
      drawLine();
    },
    finishMeasurementTool() {
      if (canFinish) pen.finish('LineString');
    },
    setMeasurementUnit(unit) {
      currentUnit = unit;
      tell({ type: 'updatedMeasurementValue', data: getMeasurement() });
    },
  } satisfies Partial<MapPageFunctions>;
}

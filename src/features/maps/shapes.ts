import {
  anything,
  boolean,
  dictionary,
  either,
  lazy,
  list,
  number,
  optional,
  orElse,
  record,
  required,
  type Shape,
  text,
  textOrNumber,
} from '@/utils/shape';

import type {
  LayerField,
  LegendEntry,
  LegendItem,
  MapAsset,
  MapGeometry,
  MapLayerNode,
} from './types';

const nodeShape: Shape<MapLayerNode> = record<MapLayerNode>({
  name: required(text),
  url: text,
  id: number,
  legendId: number,
  queryId: number,
  children: list(lazy(() => nodeShape)),
});
export const layerListShape = list(nodeShape);

export const tokenShape = record<{ token: string }>({ token: required(text) });

const fields = list(record<LayerField>({ name: required(text), type: text }));
export const fieldsShape = record<{ fields: LayerField[] }>({ fields: required(fields) });

type LayerLegend = Omit<LegendEntry, 'mapserviceName'>;
const legendShape = record<LayerLegend>({
  layerId: required(number),
  layerName: orElse(text, ''),
  legend: list(record<LegendItem>({ label: orElse(text, ''), imageData: required(text) })),
});
export const legendsShape = record<{ layers: LayerLegend[] }>({
  layers: required(list(legendShape)),
});

const lines = optional(list(list(list(number))));
export const geometryShape = record<MapGeometry>({
  x: number,
  y: number,
  paths: lines,
  rings: lines,
  spatialReference: anything,
});

type Feature = Omit<MapAsset, 'name'>;
export type QueryAnswer = {
  displayFieldName?: string;
  fieldAliases: Record<string, string>;
  fields: LayerField[];
  features: Feature[];
  /** There are more than the service sends at once. */
  exceededTransferLimit?: boolean;
};
export const queryShape = record<QueryAnswer>({
  exceededTransferLimit: boolean,
  displayFieldName: text,
  fieldAliases: dictionary(text),
  fields,
  // Map services send errors with status 200, and then there are none.
  features: required(
    list(
      record<Feature>({
        attributes: dictionary(either(textOrNumber, boolean)),
        geometry: geometryShape,
      }),
    ),
  ),
});

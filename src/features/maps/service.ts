import { configService } from '@/config/configService';
import { AppConstants } from '@/constants/appConstants';
import { apiClient } from '@/services/http/apiClient';
import { getSignInMark } from '@/store/signInMark';
import { getOwn } from '@/utils/getOwn';
import { readAnswer } from '@/utils/shape';
import { toWords } from '@/utils/straightenQuotes';
import { toSegment } from '@/utils/toSegment';

import {
  fieldsShape,
  layerListShape,
  legendsShape,
  type QueryAnswer,
  queryShape,
  tokenShape,
} from './shapes';
import type { LayerField, MapArea, MapAsset } from './types';

const WEB_MERCATOR = '102100';

const encodeForm = (fields: Record<string, string>) =>
  Object.entries(fields)
    .map(([name, value]) => `${name}=${encodeURIComponent(value)}`)
    .join('&');

/** Map services belong to others. They get their own token, and none of the app's. */
const ask = (url: string, request?: RequestInit) =>
  getSignInMark().guard(async (): Promise<unknown> => {
    const patience = new AbortController();
    const timer = setTimeout(() => patience.abort(), AppConstants.API_REQUEST_TIMEOUT);
    try {
      const response = await fetch(url, { ...request, signal: patience.signal });
      if (!response.ok) throw new Error(`The map service answered ${response.status}`);
      return await response.json();
    } finally {
      clearTimeout(timer);
    }
  });

/** Empty for a layer without text fields. */
export function constructWhereClause(fields: readonly LayerField[], searchText: string) {
  const literal = toWords(searchText).toLowerCase().replaceAll("'", "''");
  return fields
    .filter(({ type }) => type === AppConstants.STRING_FIELD_TYPE)
    .map(({ name }) => `LOWER(${name}) LIKE '%${literal}%'`)
    .join(' OR ');
}

function writeTime(value: string | number | boolean) {
  const time = new Date(Number(value));
  return Number.isNaN(time.getTime()) ? value : time.toISOString();
}

export function toAssets({ features, fieldAliases, fields, displayFieldName = '' }: QueryAnswer) {
  const dates = new Set(
    fields.filter(({ type }) => type === 'esriFieldTypeDate').map(({ name }) => name),
  );
  return features
    .filter(({ attributes }) => Object.keys(attributes).length > 0)
    .map(({ attributes, geometry }): MapAsset => ({
      name: String(
        attributes.name ||
          attributes.short_name ||
          getOwn(attributes, displayFieldName.toLowerCase()) ||
          '',
      ),
      attributes: Object.fromEntries(
        Object.entries(attributes)
          .filter(([, value]) => value)
          .map(([field, value]) => [
            getOwn(fieldAliases, field) ?? field,
            dates.has(field) ? writeTime(value) : value,
          ]),
      ),
      geometry,
    }));
}

export type LayerAddress = { url: string; layerId: string; token: string };
const getLayerUrl = ({ url, layerId }: LayerAddress) => `${url}/${toSegment(layerId)}`;

export const geoMapsApi = {
  async getMapLayers({ isCountryRisk }: { isCountryRisk: boolean }) {
    const query = isCountryRisk ? '?isCountryRisk=true' : '';
    const { data } = await apiClient.get(
      `${configService.getEnv().Tavrin}/heards/v2/geospatial/layers${query}`,
    );
    return readAnswer(layerListShape, data);
  },

  async getEmsToken() {
    const { data } = await apiClient.get(
      `${configService.getEnv().Tavrin}/heards/v1/arcgis/emstoken`,
    );
    return readAnswer(tokenShape, data).token;
  },

  async fetchFields(layer: LayerAddress) {
    const answer = await ask(
      `${getLayerUrl(layer)}?${encodeForm({ f: 'pjson', token: layer.token })}`,
    );
    return readAnswer(fieldsShape, answer).fields;
  },

  async fetchLegendsbyUrl(url: string, token: string) {
    return readAnswer(legendsShape, await ask(`${url}/legend?${encodeForm({ token, f: 'pjson' })}`))
      .layers;
  },

  async getMapSearch(layer: LayerAddress, area: MapArea, where: string) {
    const answer = await ask(`${getLayerUrl(layer)}/query`, {
      method: 'POST',
      headers: { 'Content-Type': 'application/x-www-form-urlencoded' },
      body: encodeForm({
        f: 'json',
        geometry: area.coordinates,
        geometryType: area.geometryType,
        spatialRel: 'esriSpatialRelIntersects',
        returnGeometry: 'true',
        outFields: '*',
        inSR: WEB_MERCATOR,
        outSR: WEB_MERCATOR,
        tolerance: '5',
        token: layer.token,
        ...(where !== '' && { where }),
      }),
    });
    const found = readAnswer(queryShape, answer);
    return { assets: toAssets(found), hasMore: found.exceededTransferLimit === true };
  },
};

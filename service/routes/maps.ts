import { randomUUID } from 'node:crypto';
import type { FastifyInstance, FastifyRequest } from 'fastify';

import { basePrefixes } from '../bases';
import { fieldAliases, fields } from '../data/geo/assets';
import { assetServices, getServicePath, listLayers, riskServices } from '../data/geo/catalogue';
import { drawLayers, drawLegend } from '../data/geo/drawLayers';
import { drawTile, hasLook, MAX_ZOOM } from '../data/geo/drawTile';
import { findAssets, readBox } from '../data/geo/findAssets';
import { Refusal, type Service } from '../service';

const TOKEN_LIFETIME = 60 * 60_000;
const INVALID_TOKEN = 498;
const MAX_PICTURE_SIDE = 4096;
const KEPT_TILES = 2000;

const services = [...assetServices, ...riskServices];

/** Parameter names are case-insensitive, as with real map services. */
const readParameters = ({ query, body }: FastifyRequest): Record<string, string | undefined> =>
  Object.fromEntries(
    Object.entries({ ...Object(query), ...Object(body) }).map(([name, value]) => [
      name.toLowerCase(),
      String(value),
    ]),
  );

type Place = { Params: { service: string; layer?: string } };

function findService({ params }: FastifyRequest<Place>) {
  const found = services.find((service) => getServicePath(service) === params.service);
  if (!found) throw new Refusal(404, 'Service not found');
  return found;
}

function findLayer(request: FastifyRequest<Place>) {
  const wanted = Number(request.params.layer);
  const found = findService(request).layers.find(({ id, queryId }) => (queryId ?? id) === wanted);
  if (!found) throw new Refusal(404, 'Layer not found');
  return found;
}

function registerMapServices(server: FastifyInstance, isValid: (token?: string) => boolean) {
  const path = `${basePrefixes.maps}/:service/MapServer`;

  server.addHook('preHandler', async (request) => {
    if (!isValid(readParameters(request).token)) throw new Refusal(INVALID_TOKEN, 'Invalid token.');
  });

  // Map services send errors with status 200, except in place of pictures.
  server.setErrorHandler((error, request, reply) => {
    if (!(error instanceof Refusal) || readParameters(request).f === 'image') throw error;
    return reply.status(200).send({ error: { code: error.statusCode, message: error.message } });
  });

  server.get<Place>(`${path}/legend`, async (request) => ({
    layers: findService(request).layers.map((layer) => ({
      layerId: layer.legendId ?? layer.id,
      layerName: layer.name,
      legend: drawLegend(layer),
    })),
  }));

  server.get<Place>(`${path}/export`, async (request, reply) => {
    const { bbox, size = '', layers = '', dpi } = readParameters(request);
    const [width = 0, height = 0] = size.split(',').map((side) => Math.round(Number(side)));
    if (![width, height].every((side) => side > 0 && side <= MAX_PICTURE_SIDE)) {
      throw new Refusal(400, 'Invalid size');
    }
    const ids = layers.replace('show:', '').split(',');
    const shown = findService(request).layers.filter(({ id }) => ids.includes(String(id)));
    const scale = (Number(dpi) || 90) / 90;
    return reply.type('image/png').send(drawLayers(shown, readBox(bbox), width, height, scale));
  });

  server.get<Place>(`${path}/:layer`, async (request) => ({
    name: findLayer(request).name,
    fields,
  }));

  server.post<Place>(`${path}/:layer/query`, async (request) => {
    const { geometry, geometrytype: geometryType, where } = readParameters(request);
    const assets = findAssets(findLayer(request), { geometry, geometryType, where });
    return {
      displayFieldName: 'name',
      fieldAliases,
      fields,
      features: assets.map((asset) => ({ attributes: asset.attributes, geometry: asset.geometry })),
    };
  });
}

function registerTiles(server: FastifyInstance) {
  const drawn = new Map<string, Buffer>();

  server.get<{ Params: { '*': string } }>(`${basePrefixes.tiles}/*`, async (request, reply) => {
    const path = request.params['*'];
    const {
      name = '',
      z,
      x,
      y,
    } = (
      /^(?<name>osm)\/(?<z>\d+)\/(?<x>\d+)\/(?<y>\d+)\.png$/.exec(path) ??
      /(?<name>\w+)\/MapServer\/tile\/(?<z>\d+)\/(?<y>\d+)\/(?<x>\d+)$/.exec(path)
    )?.groups ?? {};
    if (!hasLook(name) || Number(z) > MAX_ZOOM) throw new Refusal(404, 'There is no such tile');

    if (drawn.size >= KEPT_TILES) drawn.clear();
    const tile = drawn.get(path) ?? drawTile(name, Number(z), Number(x), Number(y));
    drawn.set(path, tile);
    return reply.type('image/png').header('cache-control', 'max-age=86400').send(tile);
  });
}

/** The list of layers with its token, the map services that it names, and the base maps. */
export function registerMaps(server: FastifyInstance, service: Service) {
  const expiries = service.memory.keep(() => new Map<string, number>());
  const hasMaps = (request: FastifyRequest) => service.userOf(request).pages.includes('lng__maps');

  server.get(`${basePrefixes.Tavrin}/heards/v1/arcgis/emstoken`, async () => {
    const token = randomUUID();
    expiries.current.set(token, Date.now() + TOKEN_LIFETIME);
    return { token };
  });

  server.get(`${basePrefixes.Tavrin}/heards/v2/geospatial/layers`, async (request) => {
    if (!hasMaps(request)) return [];
    const root = `${request.protocol}://${request.host}${basePrefixes.maps}`;
    const isCountryRisk = readParameters(request).iscountryrisk === 'true';
    return listLayers(
      isCountryRisk ? riskServices : assetServices,
      (one) => `${root}/${getServicePath(one)}/MapServer`,
    );
  });

  void server.register(async (scope) =>
    registerMapServices(scope, (token = '') => (expiries.current.get(token) ?? 0) > Date.now()),
  );
  registerTiles(server);
}

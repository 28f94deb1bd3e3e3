import { randomUUID } from 'node:crypto';
import type { FastifyInstance, FastifyRequest } from 'fastify';

import { basePrefixes } from '../bases';
import { type ChartDesk, getNow } from '../data/charting/chartDesk';
import { findSeries } from '../data/series/catalogue';
import { groupSeries } from '../data/series/groups';
import { cutPage } from '../paging';
import { Refusal, type Service } from '../service';

type Written = {
  Name?: string;
  Symbols?: string[];
  Type?: string;
  Currency?: string;
  UOM?: string;
  ShiftBy?: string;
  OperandsType?: string;
};

/** Requests name a page, but not how long it is. */
const PAGE_SIZE = 1000;

type Node = { Key: string; Values?: string[]; KeyValues?: Node[] };

const childOf = (nodes: Node[] | undefined, key: string) => nodes?.find(({ Key }) => Key === key);

function readWritten({
  Name,
  Symbols,
  Type = 'Total',
  Currency = 'N/A',
  UOM = 'N/A',
  ShiftBy = '0',
  OperandsType,
}: Written) {
  if (!Name || !Symbols?.length) throw new Refusal(400, 'A calculation needs a name and symbols');
  return {
    name: Name,
    symbols: Symbols,
    type: Type,
    currency: Currency,
    uom: UOM,
    shiftBy: ShiftBy,
    operandsType: OperandsType,
    updatedDate: getNow(),
  };
}

/** Calculated series: those that users make from others. */
export function registerCalculations(server: FastifyInstance, service: Service, desk: ChartDesk) {
  const path = `${basePrefixes.Tavrin}/heards/v1/calculation`;
  const listOf = (request: FastifyRequest) => desk.getCalculations(service.userOf(request));

  function find(request: FastifyRequest, id: string) {
    const calculation = listOf(request).find((one) => one.id === id);
    if (!calculation) throw new Refusal(404, `There is no calculation ${id}`);
    return calculation;
  }

  server.get(path, async (request) => ({ results: listOf(request) }));

  server.post<{ Body: Written }>(`${path}/save`, async (request) => {
    const written = readWritten(request.body);
    if (listOf(request).some(({ name }) => name === written.name))
      throw new Refusal(409, 'The name is taken');
    const id = randomUUID();
    const shortKey = `UC_${id.slice(0, 8).toUpperCase()}`;
    listOf(request).unshift({ ...written, id, shortKey, createdDate: written.updatedDate });
    return { ShortKey: shortKey };
  });

  server.put<{ Body: Written & { id: string } }>(`${path}/update`, async (request) =>
    Object.assign(find(request, request.body.id), readWritten(request.body)),
  );

  server.delete<{ Params: { id: string } }>(`${path}/:id`, async (request) => {
    const list = listOf(request);
    return list.splice(list.indexOf(find(request, request.params.id)), 1)[0];
  });

  server.post<{ Body: { From?: number | ''; To?: number | ''; ShortKey?: string; page?: number } }>(
    `${path}/execute`,
    async (request) => {
      const { From, To, ShortKey = '', page } = request.body;
      const series = desk.find(service.userOf(request), ShortKey);
      if (!series) throw new Refusal(404, `There is no calculation ${ShortKey}`);
      const values = series
        .getBars()
        .filter(({ day }) => day >= (From || 0) * 1000 && day <= (To || Infinity) * 1000)
        .map(({ day, prices }) => ({
          date: new Date(day).toISOString().slice(0, 19),
          value: prices[0],
        }));
      const { Items, TotalPages, TotalRecordCount } = cutPage(values, {
        page,
        pageSize: PAGE_SIZE,
      });
      return {
        metadata: { totalPages: TotalPages, count: TotalRecordCount },
        results: { key: ShortKey, data: Items },
      };
    },
  );

  server.post<{ Body: { Payload: Node[] } }>(
    `${path}/persistKey`,
    async ({ body: { Payload } }) => {
      const series = findSeries(childOf(Payload, 'query')?.Values?.[0] ?? '');
      const groups = (childOf(Payload, 'request')?.KeyValues ?? []).map(({ KeyValues }) =>
        groupSeries(series, childOf(KeyValues, 'GroupBy')?.Values?.[0] ?? '')
          .map(({ item }) => item)
          .find(({ groupByVal }) => groupByVal === childOf(KeyValues, 'GroupByVal')?.Values?.[0]),
      );
      if (groups.includes(undefined)) return { Status: 'Failed' };
      return {
        Status: 'Success',
        ConfigKeys: groups.flatMap((group) =>
          group ? [{ ShortKey: desk.addAggregate(group.mediumDescription, group.members) }] : [],
        ),
      };
    },
  );
}

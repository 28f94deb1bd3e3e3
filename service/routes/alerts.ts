import { randomUUID } from 'node:crypto';
import type { FastifyInstance } from 'fastify';

import { basePrefixes } from '../bases';
import { Refusal, type Service } from '../service';

type KeyValue = {
  Key: string;
  Values?: string[];
  KeyValues?: KeyValue[];
};

type AlertRequest = {
  Name?: string;
  Type?: string;
  Frequency?: string;
  DeliveryMethods?: string[];
  Values?: string[];
  KeyValues?: KeyValue[];
  Criterias?: KeyValue[][];
  ScheduledTime?: string;
  IsDisabled?: boolean;
  isPublic?: boolean;
};

type Alert = Omit<AlertRequest, 'Type' | 'Frequency'> & {
  Id: string;
  Name: string;
  Type: number;
  Frequency: number;
  IsDisabled: boolean;
};

type ById = {
  Params: { id: string };
  Body: AlertRequest;
};

/** The kinds of alert by the numbers that their records carry. */
const types = ['Publication', 'Pricing', 'News', 'Digest', 'Outage'];

const toCode = (type = 'News') => Math.max(0, types.indexOf(type));

/** The same for the same criteria, in whatever order they came. */
const toText = (criteria: KeyValue[] = []): string =>
  criteria
    .map(({ Key, Values = [], KeyValues }) => `${Key}=${[...Values].sort()}[${toText(KeyValues)}]`)
    .sort()
    .join(';');

/** The alerts that users keep at the service. */
export function registerAlerts(server: FastifyInstance, service: Service) {
  const path = `${basePrefixes.Tavrin}/heards/:version/alert`;
  const kept = service.memory.keep(() => new Map<number, Alert[]>());

  const listOf = (uid: number) => {
    const list = kept.current.get(uid) ?? [];
    kept.current.set(uid, list);
    return list;
  };

  const toFields = ({ Type, Frequency, ...fields }: AlertRequest) => ({
    ...fields,
    ...(Type && { Type: toCode(Type) }),
    ...(Frequency && { Frequency: Frequency === 'Daily' ? 1 : 0 }),
  });

  const requireAlert = (list: Alert[], id: string) => {
    const alert = list.find(({ Id }) => Id === id);
    if (!alert) throw new Refusal(404, `There is no alert ${id}`);
    return alert;
  };

  server.get(path, async (request) => listOf(service.userOf(request).uid));

  server.post<ById>(path, async (request) => {
    const list = listOf(service.userOf(request).uid);
    const { Type = 'News' } = request.body;
    const alert: Alert = {
      Id: randomUUID(),
      Name: `${Type} - ${list.length + 1}`,
      Type: toCode(Type),
      Frequency: 0,
      IsDisabled: false,
      DeliveryMethods: [],
      ...toFields(request.body),
    };
    list.push(alert);
    return alert;
  });

  server.post<ById>(`${path}/exist`, async (request) => {
    const { Type, KeyValues } = request.body;
    const wanted = toText(KeyValues);
    return listOf(service.userOf(request).uid).filter(
      (alert) => alert.Type === toCode(Type) && toText(alert.KeyValues) === wanted,
    );
  });

  server.post(`${path}/newsletter`, async () => ({}));

  server.route<ById>({
    method: ['PUT', 'PATCH'],
    url: `${path}/:id`,
    handler: async (request) => {
      const alert = requireAlert(listOf(service.userOf(request).uid), request.params.id);
      return Object.assign(alert, toFields(request.body));
    },
  });

  server.delete<ById>(`${path}/:id`, async (request, reply) => {
    const list = listOf(service.userOf(request).uid);
    list.splice(list.indexOf(requireAlert(list, request.params.id)), 1);
    return reply.status(204).send();
  });
}

import { randomUUID } from 'node:crypto';
import type { FastifyInstance, FastifyRequest } from 'fastify';

import { type Alert, haveSameCriteria, makeName, toCode } from '../alerts/alert';
import type { AlertDesk } from '../alerts/alertDesk';
import { basePrefixes } from '../bases';
import { Refusal, type Service } from '../service';

type AlertRequest = Partial<Omit<Alert, 'Type' | 'Frequency'>> & {
  Type?: string;
  Frequency?: string;
};

type ById = {
  Params: { id: string };
  Body: AlertRequest;
};

function toSchedule(time = '') {
  const instant = Date.parse(time);
  if (Number.isNaN(instant)) return undefined;
  const digits = new Date(instant).toISOString().slice(0, 19);
  return { ScheduledDateTime: digits, ScheduledTime: digits.slice(11, 16) };
}

const toFields = ({ Type, Frequency, ...fields }: AlertRequest) => ({
  ...fields,
  ...(Type && { Type: toCode(Type) }),
  ...(Frequency && { Frequency: Frequency === 'Daily' ? 1 : 0 }),
  ...toSchedule(fields.ScheduledTime),
});

/** The alerts that users keep at the service. */
export function registerAlerts(server: FastifyInstance, service: Service, desk: AlertDesk) {
  const path = `${basePrefixes.Tavrin}/heards/:version/alert`;
  const listOf = (request: FastifyRequest) => desk.alertsOf(service.userOf(request));

  const requireAlert = (request: FastifyRequest<ById>) => {
    const alert = listOf(request).find(({ Id }) => Id === request.params.id);
    if (!alert) throw new Refusal(404, `There is no alert ${request.params.id}`);
    return alert;
  };

  server.get(path, async (request) => listOf(request));

  server.post<ById>(path, async (request) => {
    const list = listOf(request);
    const defaults = { Type: toCode(), Frequency: 0, IsDisabled: false, DeliveryMethods: [] };
    const fields = { ...defaults, ...toFields(request.body) };
    const alert = { ...fields, Id: randomUUID(), Name: fields.Name || makeName(fields, list) };
    list.push(alert);
    return alert;
  });

  server.post<ById>(`${path}/exist`, async (request) =>
    listOf(request).filter(
      (alert) => alert.Type === toCode(request.body.Type) && haveSameCriteria(alert, request.body),
    ),
  );

  server.post(`${path}/newsletter`, async () => ({}));

  server.route<ById>({
    method: ['PUT', 'PATCH'],
    url: `${path}/:id`,
    handler: async (request) => {
      const alert = requireAlert(request);
      if (request.body.KeyValues) delete alert.Criterias;
      return Object.assign(alert, toFields(request.body));
    },
  });

  server.delete<ById>(`${path}/:id`, async (request, reply) => {
    const list = listOf(request);
    list.splice(list.indexOf(requireAlert(request)), 1);
    return reply.status(204).send();
  });
}

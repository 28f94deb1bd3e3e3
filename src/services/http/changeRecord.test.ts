import { AxiosError, type AxiosResponse } from 'axios';

import { isNotFound } from './callEnd';
import { changeRecord } from './changeRecord';

type Alarm = { name: string; isOn: boolean };

const cut = new Error('Network Error');
const timeout = new Error('timeout of 60000ms exceeded');
const refusal = new Error('Request failed with status code 500');

/** A service with one record, whose first writes fail, before or after they were done. */
function createService(faults: { error: Error; isDone: boolean }[], stored?: Alarm) {
  const service = {
    id: 'alarm',
    stored,
    writes: 0,
    read: async () => service.stored,
    async write(alarm: Alarm) {
      const fault = faults[service.writes];
      service.writes += 1;
      if (fault?.isDone !== false) service.stored = alarm;
      if (fault) throw fault.error;
    },
  };
  return service;
}

const rename = (latest: Alarm) => ({ ...latest, name: 'Mine' });

test.each([
  ['is made on what the record holds now', [], 1],
  ['is made again if it did not arrive', [{ error: cut, isDone: false }], 2],
  ['is not made again if only its answer was lost', [{ error: cut, isDone: true }], 1],
  ['counts if it was done after the wait', [{ error: timeout, isDone: true }], 1],
])('a change %s', async (_end, faults, writes) => {
  const service = createService(faults, { name: 'Old', isOn: true });
  const saved = await changeRecord({ ...service, change: rename });
  expect(saved).toEqual({ name: 'Mine', isOn: true });
  expect(service).toMatchObject({ stored: saved, writes });
});

test('what another device writes while an answer is lost stays', async () => {
  const service = createService([{ error: cut, isDone: false }], { name: 'Old', isOn: true });
  const write = (alarm: Alarm) =>
    service.write(alarm).catch((error: unknown) => {
      service.stored = { name: 'Old', isOn: false };
      throw error;
    });
  await changeRecord({ ...service, write, change: rename });
  expect(service.stored).toEqual({ name: 'Mine', isOn: false });
});

test('a change that is made while an earlier one is on its way keeps it', async () => {
  const service = createService([], { name: 'Old', isOn: true });
  const write = async (alarm: Alarm) => {
    await new Promise((resolve) => setTimeout(resolve, 20));
    return service.write(alarm);
  };
  const pause = (latest: Alarm) => ({ ...latest, isOn: false });
  await Promise.all([
    changeRecord({ ...service, write, change: pause }),
    changeRecord({ ...service, change: rename }),
  ]);
  expect(service.stored).toEqual({ name: 'Mine', isOn: false });
});

test('a change that makes no difference writes nothing', async () => {
  const service = createService([], { name: 'Mine', isOn: true });
  await expect(changeRecord({ ...service, change: rename })).resolves.toEqual(service.stored);
  expect(service.writes).toBe(0);
});

test.each([
  ['a refusal', refusal, 1],
  ['a slow service', timeout, 2],
  ['a broken line', cut, 3],
])('%s ends a change in the end, and is not called a failed load', async (_what, error, writes) => {
  const faults = Array(5).fill({ error, isDone: false });
  const service = createService(faults, { name: 'Old', isOn: true });
  await expect(changeRecord({ ...service, change: rename })).rejects.toBe(error);
  const message = 'The change could not be saved';
  expect(error).toHaveProperty('config.metadata.errorNotification.message', message);
  expect(service.writes).toBe(writes);
});

test('a record that another device has deleted is not written', async () => {
  const service = createService([]);
  const error = await changeRecord({ ...service, change: rename }).catch(
    (reason: unknown) => reason,
  );
  expect(isNotFound(error)).toBe(true);
  expect(service.writes).toBe(0);
});

test('a list that is not found once does not tell of a deleted record', async () => {
  const service = createService([], { name: 'Old', isOn: true });
  const read = () =>
    Promise.reject(new AxiosError('', '', undefined, null, { status: 404 } as AxiosResponse));
  const error = await changeRecord({ ...service, read, change: rename }).catch(
    (reason: unknown) => reason,
  );
  expect(isNotFound(error)).toBe(false);
});

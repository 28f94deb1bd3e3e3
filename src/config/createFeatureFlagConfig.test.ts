import type { FlagContext, FlagValues } from '@/platform/vendors/flagClient';

import { configService } from './configService';
import { createFeatureFlagConfig } from './createFeatureFlagConfig';

const workspace = 'fflag_tavrin_mobile_workspace';
const compare = 'fflag_tavrin_mobile_forward_curve_compare';
const [environment] = configService.getAllEnvs();
if (!environment) throw new Error('There is no environment');

/** A flag service whose answers the test sets. */
function createFlags() {
  const asked: { contexts: FlagContext[]; environments: (string | undefined)[] } = {
    contexts: [],
    environments: [],
  };
  const service: { answer: FlagValues | Error } = { answer: {} };
  const flags = createFeatureFlagConfig({
    configure: async ({ context }) => void asked.contexts.push(context),
    identify: async (context) => void asked.contexts.push(context),
    getAllFlags: async (name) => {
      asked.environments.push(name);
      if (service.answer instanceof Error) throw service.answer;
      return service.answer;
    },
  });
  return { flags, asked, service };
}

test('a flag has its override, else what the service said last, else its default', async () => {
  const { flags, service } = createFlags();
  const read = () => [workspace, compare].map(flags.getValue);
  expect(read()).toEqual([false, undefined]);

  service.answer = new Error('The service is away');
  await flags.init(environment);
  expect(read()).toEqual([false, undefined]);

  service.answer = { [workspace]: true, [compare]: false };
  await flags.init(environment);
  expect(read()).toEqual([true, false]);

  service.answer = { [compare]: true };
  await flags.init(environment);
  expect(read()).toEqual([false, true]);
  expect(flags.getAll()).toEqual({ [compare]: true });

  const listener = jest.fn();
  const unsubscribe = flags.addFeatureFlagListener(listener);
  flags.setFeatureFlagOverride(compare, false);
  unsubscribe();
  flags.setFeatureFlagOverride(workspace, true);
  expect(read()).toEqual([true, false]);
  expect(flags.getAll()).toEqual({ [compare]: false, [workspace]: true });
  expect(listener.mock.calls).toEqual([[compare, false]]);
});

test('customers stay private, and production names no environment', async () => {
  const { flags, asked } = createFlags();
  flags.setUserSource(() => ({ user: null, culture: 'de-DE' }));
  await flags.init({ ...environment, name: 'Tavrin Production' });
  await flags.init({ ...environment, name: 'Tavrin Staging' });
  const customer = { keyOnlineUser: 7, email: 'Ann@Example.com', country: 'DE' };
  await flags.setUser(customer);
  await flags.setUser({ ...customer, internalUser: true });
  await flags.setUser({ ...customer, email: null });
  await flags.setUser();

  const known = {
    kind: 'user',
    key: '7',
    email: 'ann@example.com',
    country: 'DE',
    culture: 'de-DE',
  };
  const anonymous = { kind: 'user', key: '0', anonymous: true };
  expect(asked.contexts).toEqual([
    anonymous,
    { ...known, internalUser: false, privateAttributes: ['email'] },
    { ...known, internalUser: true },
    anonymous,
    anonymous,
  ]);
  expect(asked.environments.slice(0, 2)).toEqual([undefined, 'Tavrin Staging']);
});

test('flags that cannot be loaded stay for the same user, and not for the next', async () => {
  const { flags, service } = createFlags();
  const ann = { keyOnlineUser: 7, email: 'ann@example.com' };
  service.answer = { [workspace]: false, [compare]: false };
  await flags.init(environment);
  service.answer = { [workspace]: true, [compare]: true };
  await flags.setUser(ann);

  service.answer = new Error('The service is away');
  await flags.setUser();
  await flags.setUser(ann);
  expect(flags.getAll()).toEqual({ [workspace]: true, [compare]: true });

  await flags.setUser({ keyOnlineUser: 8, email: 'bob@example.com' });
  expect(flags.getAll()).toEqual({ [workspace]: false, [compare]: false });
});

import { AppConstants } from '@/constants/appConstants';
import { logout } from '@/store/user/slice';
import { createTestStore } from '@/testing/createTestStore';
import { setUpTestService } from '@/testing/setUpTestService';
import { signInTestUser } from '@/testing/signInTestUser';
import { until } from '@/testing/waits';

import { newsApi } from './service';

const service = setUpTestService();

const getCommodities = (searchText: string) =>
  newsApi.getFacets({ searchText, facets: ['commodity'] });

test.each([
  ['facets', /facets$/, () => getCommodities('oil')],
  ['topics', /filters$/, () => newsApi.getSubjectFacets()],
  ['content types', /contenttypes$/, () => newsApi.getContentTypeFacets({ source: 'allNews' })],
])('%s that are asked for again come with the answer on its way', async (_name, path, ask) => {
  await signInTestUser(createTestStore().store);
  await service.setAnswers([{ path: '/news/', isHeld: true }]);
  const count = async () => (await service.getRequests(path)).length;

  const first = ask();
  await until(count);
  const second = ask();
  await service.letGo();
  const [one, other] = await Promise.all([first, second]);
  expect(one.length).toBeGreaterThan(0);
  expect(other).toEqual(one);
  expect(await count()).toBe(1);

  await ask();
  expect(await count()).toBe(2);
});

test('choices that are asked for at the sign-out end without a notice', async () => {
  const { store } = createTestStore();
  await signInTestUser(store);
  await service.setAnswers([{ path: 'facets', isHeld: true }]);
  const answer = getCommodities('oil');
  await until(async () => (await service.getRequests(/facets/)).length);
  store.dispatch(logout());
  await expect(answer).rejects.toMatchObject({ message: AppConstants.ERROR_CANCEL_LOAD });
});

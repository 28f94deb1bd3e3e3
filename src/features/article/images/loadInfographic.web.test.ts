import 'fake-indexeddb/auto';

import { lastFetchDatesReducer } from '@/features/lastFetchDates/slice';
import { switchToOffline } from '@/store/user/slice';
import { createTestStore } from '@/testing/createTestStore';
import { setUpTestService } from '@/testing/setUpTestService';
import { signInTestUser } from '@/testing/signInTestUser';

import { newsInfographicsDetailsReducer, setNewsInfographicsDetails } from './imageSlices';
import { loadInfographic } from './loadInfographic';

const service = setUpTestService();

test('a corrected infographic is read again, once, and the old picture stays only for offline mode', async () => {
  const { store } = createTestStore({
    reducers: {
      newsInfographicsDetails: newsInfographicsDetailsReducer,
      lastFetchDates: lastFetchDatesReducer,
    },
  });
  await signInTestUser(store, 'news@example.com');

  const draw = (Content: string) =>
    service.setAnswers([{ path: 'search/image', body: { ContentType: 'image/png', Content } }]);
  /** As the viewer does, for the card with this date. */
  const view = async (minute: number) => {
    const item = { Id: 'stocks', UpdatedDate: `2026-12-29T12:0${minute}:00Z` };
    const picture = await loadInfographic(item, store.getState());
    const viewed = { articleId: item.Id, newsInfographicsResponse: item };
    store.dispatch(setNewsInfographicsDetails(item.Id, viewed));
    return picture.split(', ')[1];
  };
  await draw('AAAA');
  expect([await view(1), await view(1)]).toEqual(['AAAA', 'AAAA']);
  await draw('BBBB');
  expect([await view(1), await view(2), await view(2)]).toEqual(['AAAA', 'BBBB', 'BBBB']);
  expect(await service.getRequests(/search\/image/)).toHaveLength(2);

  await draw('CCCC');
  store.dispatch(switchToOffline());
  expect(await view(3)).toBe('BBBB');
});

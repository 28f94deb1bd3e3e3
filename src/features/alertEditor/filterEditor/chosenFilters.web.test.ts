import { NewsTab } from '@/constants/contentEnums';
import { getAlertFilters } from '@/features/alerts/alertFilters';
import { alertsSaga } from '@/features/alerts/effects';
import { alertsApi } from '@/features/alerts/service';
import {
  addAlertSuccess,
  alertsReducer,
  type AlertUpdate,
  updateAlert,
  updateAlertSuccess,
} from '@/features/alerts/slice';
import type { AlertInput } from '@/features/alerts/types';
import { newsReducer, updateFiltersSuccess } from '@/features/news/slice';
import { createTestStore } from '@/testing/createTestStore';
import { setUpTestService } from '@/testing/setUpTestService';
import { signInTestUser } from '@/testing/signInTestUser';
import { until } from '@/testing/waits';

import { getChangedFilters, getNewFilters } from './chosenFilters';
import { newsFilterEditorReducer, setDefaultState, setEditMode, setManageFilters } from './slice';

const service = setUpTestService();
const facets = [{ Name: 'Key Sector', Values: [{ Value: 'Oil' }, { Value: 'Gas' }] }];

/** The alert as the sheet opens it, and the save of that sheet. */
async function open(input: AlertInput) {
  const { store, getTypes } = createTestStore({
    sagas: [alertsSaga],
    reducers: {
      alerts: alertsReducer,
      news: newsReducer,
      newsFilterEditor: newsFilterEditorReducer,
    },
  });
  const { dispatch, getState } = store;
  await signInTestUser(store);
  const made = await alertsApi.createAlert(input);
  dispatch(addAlertSuccess(made));
  dispatch(updateFiltersSuccess(NewsTab.AllNews, facets));
  dispatch(setManageFilters(getAlertFilters(made)));

  async function save(update: Omit<AlertUpdate, 'id'>) {
    const filters = getChangedFilters(getState(), { ...update, id: made.Id });
    dispatch(updateAlert({ ...update, ...filters, id: made.Id }));
    await until(() => getTypes().includes(updateAlertSuccess.type));
    return (await service.getRequests(/\/alert\/[\w-]{36}$/)).at(-1)?.body;
  }
  return { dispatch, getState, made, save };
}

test.each<AlertInput>([
  { type: 'writtenContent', screenName: 'commentary', keySector: 'Oil,Gas' },
  { type: 'writtenContent', screenName: 'subscriberNotes' },
  { type: 'news', facetFilters: { 'Content Type': ['Blog'] }, filters: { keyword: 'bid' } },
])('a renamed alert keeps its criteria, whatever became of the editor: %j', async (input) => {
  const { save, made, dispatch } = await open({ ...input, languages: ['English'] });
  dispatch(setDefaultState());
  const languages = ['English', 'Spanish'];
  const body = await save({ type: 'news', name: 'LNG desk', languages });
  expect(body?.Name).toBe('LNG desk');
  expect(body?.KeyValues).toEqual(
    made.KeyValues?.map((one) => (one.Key === 'language' ? { ...one, Values: languages } : one)),
  );
});

test('filters that were edited hold over those of the alert and the feed', async () => {
  const { save, dispatch, getState } = await open({ type: 'news' });
  dispatch(setManageFilters({ facets: { 'Key Sector': ['Gas'] } }));
  dispatch(setEditMode(true));
  expect(getNewFilters(getState())).toMatchObject({ facetFilters: { 'Key Sector': ['Gas'] } });
  expect((await save({ type: 'news' }))?.KeyValues).toContainEqual({
    Key: 'sector',
    Values: ['Gas'],
  });
});

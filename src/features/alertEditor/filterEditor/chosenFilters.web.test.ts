import { NewsTab } from '@/constants/contentEnums';
import type { FacetFilters } from '@/constants/filters';
import { getAlertFilters } from '@/features/alerts/alertFilters';
import { getShownForm, getStoredForm } from '@/features/alerts/alertInputs';
import { findCriterion, getCriteria } from '@/features/alerts/alertRecord';
import { alertsSaga } from '@/features/alerts/effects';
import { alertsApi } from '@/features/alerts/service';
import {
  addAlertSuccess,
  alertsReducer,
  fetchAlertsSuccess,
  setAlertName,
  setAlertOption,
  setUpdateData,
  updateAlert,
  updateAlertSuccess,
} from '@/features/alerts/slice';
import type { AlertForm, AlertInput } from '@/features/alerts/types';
import { newsReducer, updateFiltersSuccess } from '@/features/news/slice';
import { createTestStore } from '@/testing/createTestStore';
import { setUpTestService } from '@/testing/setUpTestService';
import { signInTestUser } from '@/testing/signInTestUser';
import { until } from '@/testing/waits';

import { getEditedCriteria, getNewFilters } from './chosenFilters';
import { newsFilterEditorReducer, setFilters, setManageFilters } from './slice';

const service = setUpTestService();
const facets = [
  { Name: 'Key Sector', Values: [{ Value: 'Oil' }, { Value: 'Gas' }] },
  { Name: 'Geography', Values: [{ Value: 'Asia' }, { Value: 'Europe' }] },
];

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
  const made = await alertsApi.createAlert({ initialFacets: facets, ...input });
  dispatch(addAlertSuccess(made));
  dispatch(updateFiltersSuccess(NewsTab.AllNews, facets));
  dispatch(setUpdateData(made.Id));
  dispatch(setManageFilters(getAlertFilters(made, facets)));

  const choose = (chosen: FacetFilters, keyword?: string) =>
    dispatch(setFilters({ id: made.Id, values: { facets: chosen, filters: { keyword } } }));

  async function save() {
    const { alerts } = getState();
    if (!alerts.opened) throw new Error('The sheet is closed');
    dispatch(
      updateAlert({
        id: made.Id,
        type: 'news',
        opened: { ...getShownForm(getState(), alerts.opened), criteria: getCriteria(made) },
        edited: {
          ...getShownForm(getState(), alerts),
          criteria: getEditedCriteria(getState(), made),
        },
      }),
    );
    await until(() => getTypes().includes(updateAlertSuccess.type));
    return alertsApi.getAlerts().then((all) => all.find(({ Id }) => Id === made.Id));
  }
  const countWrites = async () =>
    (await service.getRequests(/\/alert\/[\w-]{36}$/)).filter(({ method }) => method === 'PUT')
      .length;
  return { dispatch, getState, made, choose, save, countWrites };
}

const commentary: AlertInput = { type: 'writtenContent', screenName: 'commentary' };

test.each<AlertInput>([
  { ...commentary, keySector: 'Oil,Gas' },
  { type: 'writtenContent', screenName: 'subscriberNotes' },
  { type: 'news', facetFilters: { 'Content Type': ['Blog'] }, filters: { keyword: 'bid' } },
])(
  'a renamed alert keeps its criteria, and one that is as it was is not sent: %j',
  async (input) => {
    const { save, made, dispatch, countWrites } = await open({ ...input, languages: ['English'] });
    expect(await save()).toMatchObject({ Name: made.Name });
    expect(await countWrites()).toBe(0);

    dispatch(setAlertName('LNG desk'));
    dispatch(setAlertOption('languages', ['English', 'Spanish']));
    await service.untilQuiet();
    const languages = { Key: 'language', Values: ['English', 'Spanish'] };
    const expected = getCriteria(made).map((one) => (one.Key === 'language' ? languages : one));
    await save();
    await until(async () => (await countWrites()) === 1);
    const [body] = (await service.getRequests(/\/alert\/[\w-]{36}$/)).map((sent) => sent.body);
    expect(body).toMatchObject({ Name: 'LNG desk', KeyValues: expected });
  },
);

test('what another device has changed stays, though the list was read again meanwhile', async () => {
  const { save, made, dispatch, choose } = await open({
    type: 'news',
    name: 'Mine',
    languages: ['English'],
    deliveryMethods: { email: true },
  });
  const elsewhere: AlertForm = {
    ...getStoredForm(made),
    name: 'Theirs',
    deliveryMethods: { email: true, pushNotification: true },
    criteria: [
      ...getCriteria(made).filter(({ Key }) => Key !== 'sector'),
      { Key: 'sector', Values: ['Gas'] },
      { Key: 'keyword', Values: ['cargo'] },
    ],
  };
  await alertsApi.updateAlert(made.Id, { ...elsewhere, type: 'news' });
  dispatch(fetchAlertsSuccess(await alertsApi.getAlerts()));

  choose({ Geography: ['Asia'] });
  dispatch(setAlertOption('webNotification', true));
  const saved = await save();
  const read = (key: string) => findCriterion(getCriteria(saved), key)?.Values;
  expect([saved?.Name, saved?.DeliveryMethods]).toEqual([
    'Theirs',
    ['PushNotification', 'WebNotification', 'Email'],
  ]);
  expect([read('geography'), read('sector'), read('keyword')]).toEqual([
    ['Asia'],
    ['Gas'],
    ['cargo'],
  ]);
});

test('filters that were edited hold over those of the alert and the feed', async () => {
  const { save, choose, getState } = await open({ type: 'news', filters: { keyword: 'bid' } });
  choose({ 'Key Sector': ['Gas'] });
  expect(getNewFilters(getState())).toMatchObject({ facetFilters: { 'Key Sector': ['Gas'] } });
  const criteria = getCriteria(await save());
  expect(findCriterion(criteria, 'sector')?.Values).toEqual(['Gas']);
  expect(findCriterion(criteria, 'keyword')).toBeUndefined();
});

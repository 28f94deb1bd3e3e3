import type { UnknownAction } from '@reduxjs/toolkit';

import { featureReducers } from '@/app/signedIn/featureReducers';
import { LoadType, NewsTab, PageContentType } from '@/constants/contentEnums';
import type { FacetFilters } from '@/constants/filters';
import { toAlertInput } from '@/features/alerts/alertLists';
import { findCriterion, getCriteria } from '@/features/alerts/alertRecord';
import { alertsSaga } from '@/features/alerts/effects';
import { getAlertsData, isBellLoading, newsInstantAlertId } from '@/features/alerts/selectors';
import { alertsApi } from '@/features/alerts/service';
import { addAlert, checkAlert } from '@/features/alerts/slice';
import type { AlertList, WrittenContentTab } from '@/features/alerts/types';
import { newsSaga } from '@/features/news/effects';
import * as news from '@/features/news/selectors';
import { fetchNews, setFilters } from '@/features/news/slice';
import { briefings } from '@/features/news/spotlights/briefings';
import type { ListPlace } from '@/features/news/spotlights/createSpotlightList';
import { briefingsSaga, spotlightsSaga } from '@/features/news/spotlights/effects';
import { spotlights } from '@/features/news/spotlights/spotlights';
import { MENU_ROUTES } from '@/hub/names';
import { menuReducer } from '@/store/menu/slice';
import { createTestStore } from '@/testing/createTestStore';
import { setUpTestService } from '@/testing/setUpTestService';
import { signInTestUser } from '@/testing/signInTestUser';
import { until } from '@/testing/waits';

import { searchActions } from './actions';
import { searchSaga } from './effects';
import { getAlertList } from './selectors';
import { searchTemplateSaga } from './templates/effects';
import { getNotesAlertList } from './templates/selectors';
import * as templates from './templates/slice';

const service = setUpTestService();

async function start() {
  const { store } = createTestStore({
    sagas: [newsSaga, spotlightsSaga, briefingsSaga, searchSaga, searchTemplateSaga, alertsSaga],
    reducers: { ...featureReducers, menu: menuReducer },
  });
  await signInTestUser(store);
  return store;
}

type State = ReturnType<Awaited<ReturnType<typeof start>>['getState']>;

type ListCase = {
  name: string;
  /** Begins the list, with its facets. */
  load: UnknownAction;
  choose: (facets: FacetFilters) => UnknownAction;
  getList: (state: State) => AlertList;
  /** What its alert asks for with nothing chosen. Of types and topics the service wants names. */
  asks: { sector?: string[]; types: string[]; areTopicsNamed?: boolean; keyword?: string };
};

const usualTypes = 'Top News,News,Promo,Flash,Analytics,AltView,Video,Podcast'.split(',');
const latestTypes =
  'Top News,News,Market Commentary,Spotlight,Flash,Rationale,Analytics,AltView,Headline Analysis,Promo,Video,Podcast'.split(
    ',',
  );
const { Load } = LoadType;

const tab = (key: WrittenContentTab, types: string[], areTopicsNamed = true): ListCase => ({
  name: `the search for ${key}`,
  load: searchActions[key].fetch('oil', Load),
  choose: (facets) => searchActions[key].setFilters({ facets }),
  getList: getAlertList(key),
  asks: { types, areTopicsNamed, keyword: 'oil' },
});

const ofMarket = (
  name: string,
  { actions, selectors }: typeof spotlights,
  place: ListPlace,
  types: string[],
): ListCase => ({
  name,
  load: actions.fetch({
    ...place,
    serviceLine: ['LNG'],
    loadType: Load,
    needUpdateFilters: true,
  }),
  choose: (facets) => actions.setFilters({ facets, ...place }),
  getList: (state) => selectors.getAlertList(state, { ...place, keySector: 'LNG' }),
  asks: { sector: ['LNG'], types, areTopicsNamed: true },
});
const spotlightTypes = ['Spotlight', 'AltView'];
const briefingTypes = ['Briefing', 'Analytics', 'Recurring Analysis'];

const notes = { contentType: PageContentType.SubscriberNotes, sector: 'LNG' };

const lists: ListCase[] = [
  {
    name: 'the latest news',
    load: fetchNews(NewsTab.AllNews, Load),
    choose: (facets) => setFilters({ facets }, NewsTab.AllNews),
    getList: news.getAlertList,
    asks: { types: latestTypes, areTopicsNamed: true },
  },
  ofMarket('the spotlights', spotlights, { from: MENU_ROUTES.Spotlights }, spotlightTypes),
  ofMarket('the research', spotlights, { isFromAnalyticsResearch: true }, spotlightTypes),
  ofMarket('the briefings', briefings, { from: MENU_ROUTES.Briefings }, briefingTypes),
  {
    name: 'the subscriber notes of a market',
    load: templates.fetchPage('LNG', PageContentType.SubscriberNotes, Load),
    choose: (facets) => templates.setFilters({ ...notes, values: { facets } }),
    getList: getNotesAlertList('LNG'),
    asks: { sector: ['LNG'], types: ['Subscriber Notes'] },
  },
  tab('news', usualTypes),
  tab('commentary', ['Market Commentary']),
  tab('rationale', ['Rationale'], false),
  tab('subscriberNotes', ['Subscriber Notes'], false),
  tab('spotlights', spotlightTypes),
  tab('briefings', briefingTypes),
];

test.each(lists)('the alert on $name', async ({ load, choose, getList, asks }) => {
  const { dispatch, getState } = await start();
  const list = () => getList(getState());
  const getOffered = (name: string) =>
    list()
      .initialFacets?.find(({ Name }) => Name === name)
      ?.Values.map(({ Value }) => Value) ?? [];
  const press = async () => {
    dispatch(checkAlert(list()));
    await until(() => !isBellLoading(list())(getState()));
    if (newsInstantAlertId(list())(getState())) return undefined;
    dispatch(addAlert(toAlertInput(list())));
    await until(() => newsInstantAlertId(list())(getState()));
    const criteria = getCriteria(getAlertsData(getState()).at(-1));
    const read = (key: string) => findCriterion(criteria, key)?.Values ?? [];
    return {
      sector: read('sector'),
      geography: read('geography'),
      commodity: read('commodity'),
      types: findCriterion(criteria, 'contentType')?.KeyValues?.map(({ Key }) => Key),
      topics: read('subjectArea'),
      keyword: read('keyword').join(),
    };
  };

  dispatch(load);
  await until(() => getOffered('Geography').length > 0);
  const { sector = [], types, areTopicsNamed = false, keyword = '' } = asks;
  const topics = areTopicsNamed ? getOffered('Topics') : [];
  const all = { sector, geography: [], commodity: [], types, topics, keyword };
  expect(await press()).toEqual(all);

  // The same list on a day with hits from elsewhere.
  const elsewhere = ['geography', 'commodity', 'sector'].map((Name) => ({
    Name,
    Values: [{ Value: 'Elsewhere', Count: 1 }],
  }));
  await service.setAnswers([{ path: 'search/facets', body: elsewhere }]);
  dispatch(load);
  await until(() => getOffered('Geography').includes('Elsewhere'));
  expect(await press()).toBeUndefined();

  const { facetFilters = {} } = list();
  dispatch(choose({ ...facetFilters, Geography: ['Asia'] }));
  expect(await press()).toEqual({ ...all, geography: ['Asia'] });
  const { length } = await alertsApi.getAlerts();
  dispatch(choose(facetFilters));
  expect(await press()).toBeUndefined();
  expect(await alertsApi.getAlerts()).toHaveLength(length);
});

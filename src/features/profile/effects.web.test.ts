import { getDefaultAlertLanguageSet } from '@/features/alerts/selectors';
import { getPreferences } from '@/store/user/getPreferences';
import { logout } from '@/store/user/slice';
import { createTestStore } from '@/testing/createTestStore';
import { type AnswerRule, setUpTestService } from '@/testing/setUpTestService';
import { signInTestUser } from '@/testing/signInTestUser';
import { until } from '@/testing/waits';

import { toChoices, toPayload } from './choices';
import { userProfileSaga } from './effects';
import { getSubmitButtonStatus, hasUnsavedChoices } from './selectors';
import {
  changeSelectedPreferencesLanguage,
  createUserProfilePreferences,
  fetchUserProfile,
  fetchUserProfilePreferences,
  updateUserProfilePreferences,
  userProfileReducer,
} from './slice';

const service = setUpTestService();
const inBrazil = toChoices({ language: 'pt', culture: 'pt-BR', timezoneIANA: 'America/Sao_Paulo' });

async function start(email: string) {
  const { store, getTypes } = createTestStore({
    reducers: { userProfile: userProfileReducer },
    sagas: [userProfileSaga],
  });
  const getSlice = () => store.getState().userProfile;
  const empty = getSlice();
  await signInTestUser(store, email);
  store.dispatch(fetchUserProfile());
  store.dispatch(fetchUserProfilePreferences());
  await until(() => getSlice().profile.email && getSlice().profilePreferences);
  return { store, getSlice, getTypes, empty };
}

test('what was saved holds at once, also where the account stays open', async () => {
  const { store, getSlice } = await start('full@example.com');
  const { id = '' } = getSlice().profilePreferences ?? {};
  store.dispatch(updateUserProfilePreferences({ id, data: toPayload(inBrazil) }));
  await until(() => getPreferences(store.getState()).timeZone === 'America/Sao_Paulo');
  expect(getPreferences(store.getState())).toMatchObject({ culture: 'pt-BR', utcOffset: -3 });
  expect(getSlice().profilePreferences).toMatchObject({ id, payload: { language: 'pt' } });
});

test('who leaves right after Update gets what was saved, and the platform keeps its theme', async () => {
  await service.control('PATCH', 'users/full@example.com', { profile: { theme: 'dark' } });
  const { store, getSlice } = await start('full@example.com');
  const { id = '' } = getSlice().profilePreferences ?? {};
  await service.setAnswers([{ path: '/userprofile/', delay: 200 }]);

  store.dispatch(updateUserProfilePreferences({ id, data: toPayload(inBrazil) }));
  store.dispatch(fetchUserProfilePreferences());

  await until(() => getPreferences(store.getState()).culture === 'pt-BR');
  expect(getPreferences(store.getState())).toMatchObject({
    utcOffset: -3,
    timeZoneAbbreviation: 'BRT',
  });
  expect(getDefaultAlertLanguageSet(store.getState())).toEqual(['English', 'Portuguese']);
  expect(getSlice().profilePreferences?.payload?.theme).toBe('dark');
});

test('a save whose answer gets lost is made again', async () => {
  const { store, getSlice, getTypes } = await start('full@example.com');
  const { id = '' } = getSlice().profilePreferences ?? {};
  await service.setAnswers([{ path: '/userprofile', method: 'PATCH', drop: 'answer', times: 1 }]);
  store.dispatch(updateUserProfilePreferences({ id, data: toPayload(inBrazil) }));
  await until(() => !getSlice().isSaving);
  expect(getTypes()).toContain('update/userProfilePreferencesSuccess');
  expect(getPreferences(store.getState()).culture).toBe('pt-BR');
});

const reading = { path: '/userprofile', method: 'GET', times: 1 };
const making = { path: '/userprofile', method: 'POST', times: 1 };

// The first call looks whether there is a record.
test.each<[string, AnswerRule[], string]>([
  [
    'whose answer was lost',
    [reading, { ...making, drop: 'answer' }, { ...reading, status: 500 }],
    'create/userProfilePreferencesFailure',
  ],
  [
    'whose record could not be loaded',
    [reading, { ...reading, status: 500 }],
    'fetch/userProfilePreferencesFailure',
  ],
])('a first save %s is followed by the next choice', async (_what, answers, end) => {
  const { store, getSlice, getTypes } = await start('news@example.com');
  const choose = (choices: typeof inBrazil) => {
    const { language } = choices;
    store.dispatch(changeSelectedPreferencesLanguage({ language, disable: false }));
    expect(getSubmitButtonStatus(store.getState())).toBe(false);
    const data = toPayload(choices);
    store.dispatch(createUserProfilePreferences({ email: 'news@example.com', data }));
  };
  await service.setAnswers(answers);
  choose(toChoices({ culture: 'en-GB' }));
  await until(() => getTypes().includes(end));

  choose(inBrazil);
  await until(() => getSlice().profilePreferences?.payload?.culture === 'pt-BR');
  const made = (await service.getRequests(/userprofile$/)).filter(
    ({ method }) => method === 'POST',
  );
  expect(made).toHaveLength(1);
});

test('nothing of a profile is left for the next user', async () => {
  const { store, getSlice, empty } = await start('full@example.com');
  store.dispatch(logout());
  expect(getSlice()).toEqual(empty);
});

test('a choice that was changed back is nothing to lose', async () => {
  const { store, getSlice } = await start('full@example.com');
  const stored = toChoices(getSlice().profilePreferences?.payload);
  const isAsked = ({ language }: typeof stored) => {
    store.dispatch(changeSelectedPreferencesLanguage({ language, disable: false }));
    return hasUnsavedChoices(store.getState());
  };
  expect([isAsked(inBrazil), isAsked(stored)]).toEqual([true, false]);
});

test('values that are not in the lists are replaced by the defaults', () => {
  expect(
    toChoices({ language: 'fr', culture: 'xx-XX', timezoneIANA: 'Europe/Kyiv' }),
  ).toMatchObject({
    language: { label: 'English' },
    dateNumberFormat: { label: 'English (Americas)' },
    timeZone: { displayLabel: '(GMT+00:00) Coordinated Universal Time' },
  });
});

test('what another device has changed comes with a silent load, and wakes nothing if it is the same', async () => {
  const { store, getSlice, getTypes } = await start('full@example.com');
  const before = store.getState();
  const sync = async () => {
    const count = () => getTypes().filter((type) => type === 'fetch/userProfilePreferencesSuccess');
    const ended = count().length;
    store.dispatch(fetchUserProfilePreferences({ silent: true }));
    expect(getSlice().isloading).toBe(false);
    await until(() => count().length > ended);
  };
  await sync();
  expect(getSlice()).toBe(before.userProfile);
  expect(store.getState().user).toBe(before.user);

  await service.control('PATCH', 'users/full@example.com', { profile: toPayload(inBrazil) });
  await sync();
  expect(getPreferences(store.getState())).toMatchObject({ culture: 'pt-BR', utcOffset: -3 });
});

test('a save that begins during a load is not undone by its answer', async () => {
  const { store, getSlice } = await start('full@example.com');
  const { id = '' } = getSlice().profilePreferences ?? {};
  await service.setAnswers([{ path: '/userprofile', method: 'GET', delay: 300, times: 1 }]);
  store.dispatch(fetchUserProfilePreferences({ silent: true }));
  store.dispatch(updateUserProfilePreferences({ id, data: toPayload(inBrazil) }));
  await until(() => getSlice().profilePreferences?.payload?.culture === 'pt-BR');
  expect(getPreferences(store.getState()).culture).toBe('pt-BR');
});

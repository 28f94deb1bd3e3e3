import { errorMiddleware } from '@/auth/errorMiddleware';
import { NewsTab } from '@/constants/contentEnums';
import { fetchArticleSuccess, newsDetailsReducer } from '@/features/article/newsDetails';
import { lastFetchDatesReducer } from '@/features/lastFetchDates/slice';
import { eventBus } from '@/hub/eventBus';
import { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import type { OpenOverlay } from '@/hub/overlays';
import { menuReducer } from '@/store/menu/slice';
import { findConnection, leaveOfflineDialog, switchToOffline } from '@/store/user/slice';
import { UserPages } from '@/store/user/userPages';
import { createTestStore } from '@/testing/createTestStore';
import { type AnswerRule, setUpTestService } from '@/testing/setUpTestService';
import { signInTestUser } from '@/testing/signInTestUser';
import { until } from '@/testing/waits';

import { deepLinkParser } from './deepLinkParser';
import { openContent } from './openContent';

const service = setUpTestService();

const links = {
  article: '#tavrin/newsArticle?articleID=A1',
  report: '#tavrin/previewDocument?id=R1',
  infographic: '#tavrin/insightsInfographics?query=%20&id=I1',
};
const found = { Items: [{ Id: 'R1', ReportName: 'Outlook' }] };

/** A signed-in reader with something open, and all that happens to it. */
async function start() {
  const seen: string[] = [];
  const show = ({ id }: { id: string }) => void seen.push(id);
  const hide = () => void seen.push('closed');
  const activeOverlays: OpenOverlay[] = [];
  const host = {
    show,
    hide,
    updateParams() {},
    setFormsAside() {},
    returnForms() {},
    activeOverlays,
  };
  NavigationService.initOverlayRef(host);
  NavigationService.initTopOverlayRef(host);
  NavigationService.initNotificationRef({
    show: ({ title, message }) => void seen.push(title ?? message),
    hide() {},
  });
  const { store } = createTestStore({
    middlewares: [eventBus.middleware, errorMiddleware],
    reducers: {
      menu: menuReducer,
      newsDetails: newsDetailsReducer,
      lastFetchDates: lastFetchDatesReducer,
    },
  });
  await signInTestUser(store, undefined, { pages: [UserPages.reports] });
  return {
    seen,
    activeOverlays,
    dispatch: store.dispatch,
    open: (link: string) => openContent(deepLinkParser.parse(link)),
  };
}

test.each<[keyof typeof links, string, Omit<AnswerRule, 'path'>, string]>([
  ['article', 'refused', { status: 403 }, 'Content not available'],
  ['article', 'missing', { status: 404 }, 'Content not available'],
  ['article', 'failing', { status: 400 }, 'There was an issue loading this data.'],
  ['article', 'cut off', { drop: true }, Overlays.OfflineDialog],
  [
    'report',
    'missing',
    { body: { Items: [], Result: { Value: { Items: [] } } } },
    'Content not available',
  ],
  ['report', 'cut off', { drop: true }, Overlays.OfflineDialog],
  ['infographic', 'missing', { body: { Items: [] } }, 'Content not available'],
  ['infographic', 'cut off', { drop: true }, Overlays.OfflineDialog],
])('what is read stays if the %s of a link is %s', async (kind, _name, answer, told) => {
  const { seen, open } = await start();
  await service.setAnswers([{ path: '/search', ...answer }]);
  await open(links[kind]);
  await until(() => seen.length);
  expect(seen).toEqual([told]);
});

test('a slow link says so, and opens in the end', async () => {
  const { seen, open } = await start();
  await service.setAnswers([{ path: '/search', delay: 4500, body: found }]);
  await open(links.report);
  expect(seen).toEqual(['This is taking longer than usual', 'closed', Overlays.DocumentViewer]);
});

test('a link that is found after the reader has opened something else is only offered', async () => {
  const { seen, activeOverlays, open } = await start();
  await service.setAnswers([{ path: '/search', delay: 500, body: found }]);
  const opening = open(links.report);
  setTimeout(() => activeOverlays.push({ id: Overlays.GridInfo, showing: Symbol() }), 250);
  await opening;
  expect(seen).toEqual(['Outlook is ready']);
});

test.each([
  ['opens it if it finds a connection', findConnection, ['closed', Overlays.DocumentViewer]],
  ['forgets it if it is closed', leaveOfflineDialog, []],
  ['forgets it if the user goes on offline', switchToOffline, []],
])('the offline dialog of a link %s', async (_name, end, opened) => {
  const { seen, open, dispatch } = await start();
  await service.setAnswers([{ path: '/search', drop: true }]);
  await open(links.report);
  await service.setAnswers([{ path: '/search', body: found }]);
  seen.length = 0;
  dispatch(end());
  dispatch(findConnection());
  await service.untilQuiet();
  await until(() => seen.length >= opened.length);
  expect(seen).toEqual(opened);
});

test('offline, a link opens the copy of an article, and says so if there is none', async () => {
  const { seen, open, dispatch } = await start();
  dispatch(switchToOffline());
  await open(links.article);
  expect(seen).toEqual(['This content is not available offline']);

  seen.length = 0;
  dispatch(fetchArticleSuccess('A1', NewsTab.AllNews, '', '', { Id: 'A1', Body: 'The text' }));
  await open(links.article);
  expect(seen).toEqual(['closed', Overlays.NewsDetails]);
});

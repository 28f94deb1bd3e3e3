import type { NotificationRequest } from './hosts';
import {
  isReadyRef,
  navigationRef,
  NavigationService,
  type RootNavigation,
} from './NavigationService';
import type { OpenOverlay } from './overlays';
import { getPlace, openFrom } from './place';

const sheet = (id: string) => ({ id, showing: Symbol(id) }) as unknown as OpenOverlay;
const article = sheet('news-details');
const menu = sheet('context-menu');

let overlays: OpenOverlay[];
let screens: string[];
let isViewerOpen: boolean;
let notice: NotificationRequest | undefined;

const hideOverlays = () => void (overlays = []);

/** A main stack whose last screen has tabs, of which the first is open. */
const getRootState = () => ({
  type: 'stack',
  routes: screens.map((key) => ({ key, name: key, state: { routes: [{ key: `${key}-tab` }] } })),
  index: screens.length - 1,
});

beforeEach(() => {
  jest.useFakeTimers();
  overlays = [];
  screens = ['dashboard'];
  isViewerOpen = false;
  notice = undefined;
  isReadyRef.current = true;
  navigationRef.current = { getRootState } as unknown as RootNavigation;
  NavigationService.initOverlayRef({
    show() {},
    updateParams() {},
    setFormsAside() {},
    returnForms() {},
    hide: hideOverlays,
    get activeOverlays() {
      return overlays;
    },
  });
  NavigationService.initModalImageRef({
    show() {},
    play() {},
    hide: () => void (isViewerOpen = false),
    get isOpen() {
      return isViewerOpen;
    },
  });
  NavigationService.initNotificationRef({ show: (shown) => void (notice = shown), hide() {} });
});
afterEach(() => void jest.useRealTimers());

const readOn = () => jest.advanceTimersByTime(3000);

test.each<[what: string, overlays: OpenOverlay[], later: () => void, isOpened: boolean]>([
  ['the screen, where the reader has waited', [], () => {}, true],
  ['the screen, under an article that was opened since', [], () => overlays.push(article), false],
  ['the screen, under a picture', [], () => void (isViewerOpen = true), false],
  ['a screen that was left', [], () => screens.push('maps'), false],
  ['an article that was closed', [article], hideOverlays, false],
  ['another sheet of the same kind', [article], () => (overlays = [sheet(article.id)]), false],
])('an answer to a press in %s', (_place, open, later, isOpened) => {
  overlays = [...open];
  const place = getPlace();
  readOn();
  later();
  const show = jest.fn();
  openFrom(place, 'Dubai', show);

  expect(show).toHaveBeenCalledTimes(Number(isOpened));
  expect(notice?.message).toBe(isOpened ? undefined : 'Dubai is ready');
  notice?.actions?.[0]?.onPress();
  expect(show).toHaveBeenCalledTimes(1);
});

test('a menu that closes after the press is no place, and the article below it is one', () => {
  overlays = [article, menu];
  const place = getPlace();
  overlays = [article];
  expect(place.isInFront()).toBe(true);
  readOn();
  expect(place.isInFront()).toBe(true);
  expect(place.isOpen()).toBe(false);
  hideOverlays();
  expect(place.isInFront()).toBe(false);
});

test.each([0, 3000])('a page that is closed %i ms after it has opened is not shown', (time) => {
  screens.push('price');
  const place = getPlace();
  jest.advanceTimersByTime(time);
  expect(place.isShown()).toBe(true);
  screens.pop();
  readOn();
  expect(place.isShown()).toBe(false);
});

test('a dialog that interrupts the reader covers nothing', () => {
  const place = getPlace();
  readOn();
  const host = { show() {}, hide() {}, updateParams() {}, setFormsAside() {}, returnForms() {} };
  NavigationService.initTopOverlayRef({ ...host, activeOverlays: [sheet('offline-dialog')] });
  expect(place.isInFront()).toBe(true);
  expect(getPlace().isOpen()).toBe(true);
  NavigationService.initTopOverlayRef(null);
});

test('a form below another sheet is open, but not in front', () => {
  overlays = [article];
  const place = getPlace();
  readOn();
  overlays = [article, menu];
  expect([place.isOpen(), place.isInFront()]).toEqual([true, false]);
});

test('a screen that the reader opens from the notice closes the sheets that would cover it', () => {
  const place = getPlace();
  readOn();
  overlays = [article];
  openFrom(place, 'Dubai', () => screens.push('chart'));
  expect([screens, overlays]).toEqual([['dashboard'], [article]]);
  notice?.actions?.[0]?.onPress();
  expect([screens, overlays]).toEqual([['dashboard', 'chart'], []]);
});

test('after a sign-out nothing opens, and nothing is offered', () => {
  const place = getPlace();
  readOn();
  screens = ['login'];
  const open = jest.fn();
  openFrom(place, 'Dubai', open);
  expect(open).not.toHaveBeenCalled();
  expect(notice).toBeUndefined();
});

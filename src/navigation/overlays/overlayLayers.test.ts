import { Overlays } from '@/hub/names';
import type { OverlayName } from '@/hub/overlays';

import { firstLayers, getForms, isInFront, returnForms, setFormsAside } from './overlayLayers';

const entry = (id: OverlayName) => ({ request: { id }, showing: Symbol(id) });
const form = entry(Overlays.ManageAlert);
const menu = entry(Overlays.ContextMenu);
const article = entry(Overlays.NewsDetails);

/** A stack of screens, the last one in front. */
const at = (...keys: string[]) => ({
  index: keys.length - 1,
  routes: keys.map((key) => ({ key, name: key })),
});

const open = (...stack: ReturnType<typeof entry>[]) =>
  firstLayers.map((layer) => ({ ...layer, stack }));
const getFront = (layers: typeof firstLayers) => layers.find(isInFront)?.stack;

test('only forms wait, with what they lie on', () => {
  expect(getForms([menu, form, menu])).toEqual([menu, form]);
  expect(getForms([article, menu])).toEqual([]);
});

test('a form returns once its screen is in front with nothing above it', () => {
  const aside = setFormsAside(open(form), { ground: 'alerts', below: [] });
  expect(getFront(aside)).toEqual([]);
  expect(getFront(returnForms(aside, at('alerts', 'price')))).toEqual([]);

  const covered = aside.map((layer) => (isInFront(layer) ? { ...layer, stack: [article] } : layer));
  expect(getFront(returnForms(covered, at('alerts')))).toEqual([article]);

  const returned = returnForms(aside, at('alerts'));
  expect(returned).toEqual(open(form).map((layer) => ({ ...layer, waiting: undefined })));
});

test('a form above other overlays returns once nothing newer lies below it', () => {
  const aside = setFormsAside(open(form), { ground: 'alerts', below: [menu.showing] });
  const returnAbove = (...below: ReturnType<typeof entry>[]) =>
    getFront(
      returnForms(
        aside,
        at('alerts'),
        below.map(({ showing }) => showing),
      ),
    );
  expect(returnAbove(menu, article)).toEqual([]);
  expect(returnAbove(menu)).toEqual([form]);
});

test('a form that closes itself, or whose screen closes, waits no longer', () => {
  const aside = setFormsAside(open(form), { ground: 'alerts', below: [] });
  expect(returnForms(aside, at('news'))).toHaveLength(1);
  const closed = aside.map((layer) => ({ ...layer, stack: [] }));
  expect(returnForms(closed, at('alerts', 'price'))).toHaveLength(1);
});

import { act, createRef } from 'react';
import { createRoot } from 'react-dom/client';

import { until } from '@/testing/waits';

import type { SnapPagerHandle } from './pagerTypes';
import { SnapPager } from './SnapPager';

Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true });

const LENGTH = 400;
const WIDTH_BEFORE_PAGES = 1;

test('of thousands of pages those around the current one have stops, also after a far move', async () => {
  const scrollTo = jest.fn();
  HTMLElement.prototype.scrollTo = scrollTo;
  const handle = createRef<SnapPagerHandle>();
  const element = document.body.appendChild(document.createElement('div'));
  const root = createRoot(element);
  await act(async () =>
    root.render(
      <SnapPager
        ref={handle}
        bounces
        count={20_000}
        initialIndex={0}
        inset={0}
        isEnabled
        onMove={() => {}}
        pageLength={LENGTH}
        pages={[]}
      />,
    ),
  );
  const findStops = () =>
    [...element.querySelectorAll('i')].map(({ style }) => Number.parseInt(style.left, 10));
  await until(async () => {
    await act(async () => {});
    return findStops().length > 1;
  });
  expect(findStops().length).toBeLessThan(200);

  const target = 15_000 * LENGTH + WIDTH_BEFORE_PAGES;
  await act(async () => handle.current?.moveTo(15_000, true));
  expect(findStops()).toContain(target);
  expect(scrollTo).toHaveBeenLastCalledWith({ left: target, behavior: 'instant' });
  await act(async () => root.render(null));
});

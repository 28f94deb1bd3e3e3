import { act, renderHook } from '@testing-library/react-native';

import { SAVE_LAYOUT_TOPIC } from '@/features/charts/chartTopics';
import { waitForLayoutSaves } from '@/features/charts/layoutSaves';
import { Observable } from '@/hub/Observable';

import type { WidgetLayoutState } from '../pageTypes';
import { useLayoutSaves } from './useLayoutSaves';

const kept = { layoutName: 'Chart_a', layout: { series: ['kept'] } };
const edit = (name: string) => ({ ...kept, layout: { series: [name] }, isEdited: true });

function setUp(chartData: WidgetLayoutState) {
  const call = jest.fn();
  const page = { current: { call } };
  const hook = renderHook(
    (props: { chartData: WidgetLayoutState; loads: number }) =>
      useLayoutSaves(page, props.chartData, props.loads),
    { initialProps: { chartData, loads: 0 } },
  );
  return {
    ...hook,
    call,
    beReady: () => hook.result.current({ type: 'onChartReady' }),
    answer: (isSaved: boolean) => hook.result.current({ type: 'onLayoutSaveEnded', isSaved }),
  };
}

const saveWorkspace = () => act(() => Observable.notify(SAVE_LAYOUT_TOPIC, ''));
const isSaving = () =>
  Promise.race([
    waitForLayoutSaves().then(() => false),
    new Promise((resolve) => setTimeout(resolve, 0, true)),
  ]);

test('only an edited layout is saved, and again only after a failure or a further edit', () => {
  const { call, beReady, answer, rerender } = setUp(kept);
  beReady();
  saveWorkspace();
  expect(call).not.toHaveBeenCalled();

  rerender({ chartData: edit('first'), loads: 0 });
  saveWorkspace();
  answer(false);
  saveWorkspace();
  answer(true);
  saveWorkspace();
  expect(call).toHaveBeenCalledTimes(2);

  rerender({ chartData: edit('second'), loads: 0 });
  saveWorkspace();
  expect(call).toHaveBeenCalledTimes(3);
});

test('a card saves what it takes over once its new page is ready, and is waited for', async () => {
  const { call, beReady, answer, rerender } = setUp(kept);
  beReady();
  rerender({ chartData: { ...edit('first'), isRefreshNeed: true }, loads: 1 });
  expect(call).not.toHaveBeenCalled();

  beReady();
  expect(call.mock.calls).toEqual([['saveToServer', 'Chart_a']]);
  expect(await isSaving()).toBe(true);
  answer(true);
  expect(await isSaving()).toBe(false);
});

test('a page that closes before it answers delays nothing', async () => {
  const { beReady, unmount } = setUp(edit('first'));
  beReady();
  saveWorkspace();
  unmount();
  expect(await isSaving()).toBe(false);
});

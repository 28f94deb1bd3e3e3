import { act } from '@testing-library/react-native';
import { AppState } from 'react-native';

import { LoadType } from '@/constants/contentEnums';
import { toRegionalSettings } from '@/store/user/regionalSettings';
import { changeRegionalSettings } from '@/store/user/slice';
import { renderComponent } from '@/testing/renderComponent';
import { MINUTE } from '@/utils/durations';

import { useListInFront } from './useListInFront';

jest.mock('@/platform/device/appLife', () => ({
  ...jest.requireActual('@/platform/device/appLife'),
  runOnNextFrame: (run: () => void) => run(),
  runAfterInteractions: (run: () => void) => run(),
}));

test('a list that stays in front gets what is new every five minutes, unless it is live', async () => {
  jest.useFakeTimers();
  AppState.currentState = 'active';
  const loads: Record<string, LoadType[]> = { plain: [], live: [] };
  function List({ name, isLive }: { name: string; isLive: boolean }) {
    const getList = () => ({ data: ['a'], loadType: LoadType.Idle });
    useListInFront({ getList, load: (loadType) => loads[name]?.push(loadType), isLive });
    return null;
  }
  renderComponent(
    <>
      <List isLive={false} name="plain" />
      <List isLive name="live" />
    </>,
  );
  const wait = (time: number) => act(async () => jest.advanceTimersByTime(time));
  await wait(4 * MINUTE);
  expect(loads).toEqual({ plain: [LoadType.Load], live: [LoadType.Load] });
  await wait(2 * MINUTE);
  await wait(5 * MINUTE);
  const { Load, CatchUp } = LoadType;
  expect(loads).toEqual({ plain: [Load, CatchUp, CatchUp], live: [Load] });
  jest.useRealTimers();
});

test('a list begins anew for articles in another language, and not for other settings', () => {
  const load = jest.fn();
  function List() {
    useListInFront({ getList: () => ({ data: ['a'], loadType: LoadType.Idle }), load });
    return null;
  }
  const { store } = renderComponent(<List />);
  load.mockClear();
  const choose = (settings: Parameters<typeof toRegionalSettings>[0]) =>
    act(() => void store.dispatch(changeRegionalSettings(toRegionalSettings(settings))));

  choose({ timezoneIANA: 'Asia/Kolkata' });
  expect(load).not.toHaveBeenCalled();
  choose({ timezoneIANA: 'Asia/Kolkata', language: 'es' });
  expect(load.mock.calls).toEqual([[LoadType.Load]]);
});

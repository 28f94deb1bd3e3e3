import { act } from '@testing-library/react-native';

import { LoadType } from '@/constants/contentEnums';
import { toRegionalSettings } from '@/store/user/regionalSettings';
import { changeRegionalSettings } from '@/store/user/slice';
import { renderComponent } from '@/testing/renderComponent';

import { useListInFront } from './useListInFront';

jest.mock('./useInFront', () => ({ useIsInFront: () => true }));
jest.mock('@/platform/device/appLife', () => ({
  ...jest.requireActual('@/platform/device/appLife'),
  runOnNextFrame: (run: () => void) => run(),
  runAfterInteractions: (run: () => void) => run(),
}));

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

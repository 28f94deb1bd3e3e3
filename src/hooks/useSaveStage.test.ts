import { act, renderHook } from '@testing-library/react-native';

import { useSaveStage } from './useSaveStage';

test('a form closes with its save, and stays for what was changed meanwhile', () => {
  const close = jest.fn();
  const { result, rerender } = renderHook((name: string) => useSaveStage(close, { name }), {
    initialProps: 'Oil',
  });
  const begin = () => {
    let end = (_isSaved: boolean) => {};
    act(() => (end = result.current.begin()));
    return (isSaved: boolean) => act(() => end(isSaved));
  };

  const endFirst = begin();
  rerender('Gas');
  endFirst(true);
  expect(close).not.toHaveBeenCalled();
  expect(result.current.isSaving).toBe(false);

  begin()(true);
  expect(close).toHaveBeenCalledTimes(1);
});

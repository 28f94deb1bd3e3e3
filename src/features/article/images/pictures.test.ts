import { act, renderHook, waitFor } from '@testing-library/react-native';

import { AxiosError, type AxiosResponse } from 'axios';

import { configService } from '@/config/configService';
import { apiClient } from '@/services/http/apiClient';
import { noteScroll } from '@/utils/scrollSpeed';

import { readImageFile } from './imageFiles';
import { clearMimeDataMap, useMimeViewHandler } from './pictures';

jest.mock('@/services/http/apiClient', () => ({ apiClient: { get: jest.fn() } }));
const get = jest.mocked(apiClient.get);
jest.mock('./imageFiles', () => ({ readImageFile: jest.fn() }));
const readKept = jest.mocked(readImageFile);

const show = () => renderHook(() => useMimeViewHandler('storm')).result;

beforeEach(() => {
  const [environment] = configService.getAllEnvs();
  jest.spyOn(configService, 'getEnv').mockReturnValue(environment!);
  get.mockReset().mockResolvedValue({ data: { Content: 'AAAA', ContentType: 'image/png' } });
  clearMimeDataMap();
});

test('a picture that rushes past is not asked for', async () => {
  jest.useFakeTimers();
  noteScroll(0);
  jest.advanceTimersByTime(16);
  noteScroll(50);
  const { unmount } = renderHook(() => useMimeViewHandler('storm'));
  unmount();
  renderHook(() => useMimeViewHandler('flood'));
  expect(get).not.toHaveBeenCalled();
  await act(() => jest.advanceTimersByTimeAsync(200));
  expect(get.mock.calls.map(([address]) => address)).toEqual([expect.stringMatching(/flood$/)]);
  jest.useRealTimers();
});

test('cards share a picture, and one that is shown stays when the others are cleared', async () => {
  const uri = 'data:image/png;base64,AAAA';

  const [first, second] = [show(), show()];
  await waitFor(() => expect([first.current.uri, second.current.uri]).toEqual([uri, uri]));
  expect(show().current).toEqual({ uri });
  expect(get).toHaveBeenCalledTimes(1);

  act(clearMimeDataMap);
  expect(first.current).toEqual({ uri });

  get.mockRejectedValue(
    new AxiosError('', '', undefined, undefined, { status: 404 } as AxiosResponse),
  );
  const later = show();
  await waitFor(() => expect(later.current).toEqual({ hasFailed: true }));
});

test('a picture that the line has swallowed is there once it is asked for again', async () => {
  get.mockRejectedValueOnce(new Error('Network Error'));
  const lost = show();
  await waitFor(() => expect(lost.current.hasFailed).toBe(true));
  act(() => lost.current.retry?.());
  await waitFor(() => expect(lost.current).toEqual({ uri: 'data:image/png;base64,AAAA' }));
});

test('a picture that is kept with a saved article is shown without a connection', async () => {
  get.mockRejectedValue(new Error('Network Error'));
  const uri = 'data:image/png;base64,BBBB';
  readKept.mockResolvedValueOnce(uri);
  const kept = show();
  await waitFor(() => expect(kept.current).toEqual({ uri }));
});

import { act, renderHook, waitFor } from '@testing-library/react-native';

import { configService } from '@/config/configService';
import { apiClient } from '@/services/http/apiClient';

import { clearMimeDataMap, useMimeViewHandler } from './pictures';

jest.mock('@/services/http/apiClient', () => ({ apiClient: { get: jest.fn() } }));
const get = jest.mocked(apiClient.get);

const show = () => renderHook(() => useMimeViewHandler('storm')).result;

test('cards share a picture, and one that is shown stays when the others are cleared', async () => {
  const [environment] = configService.getAllEnvs();
  jest.spyOn(configService, 'getEnv').mockReturnValue(environment!);
  get.mockResolvedValue({ data: { Content: 'AAAA', ContentType: 'image/png' } });
  const uri = 'data:image/png;base64,AAAA';

  const [first, second] = [show(), show()];
  await waitFor(() => expect([first.current.uri, second.current.uri]).toEqual([uri, uri]));
  expect(show().current).toEqual({ uri });
  expect(get).toHaveBeenCalledTimes(1);

  act(clearMimeDataMap);
  expect(first.current).toEqual({ uri });

  get.mockRejectedValue(new Error('It is gone.'));
  const later = show();
  await waitFor(() => expect(later.current).toEqual({ hasFailed: true }));
});

import { apiClient } from '@/services/http/apiClient';
import { getHeaders, getPreferencesUrl } from '@/services/userPreferences';
import { createTestStore } from '@/testing/createTestStore';
import { setUpTestService } from '@/testing/setUpTestService';
import { signInTestUser } from '@/testing/signInTestUser';

import { LAYOUT_TYPE } from './layoutSummaries';
import { chartingApi } from './service';

setUpTestService();

test('of more layouts than a page holds, the chart opens the one that was saved last', async () => {
  await signInTestUser(createTestStore({ reducers: {} }).store);
  for (let number = 1; number <= 25; number += 1) {
    const configKey = { chartType: 'AdvancedCharting', name: `Layout ${number}` };
    const payload = { symbol: 'PCA123', resolution: '1D', isOfWidget: false };
    await apiClient.post(getPreferencesUrl(LAYOUT_TYPE), { configKey, payload }, getHeaders());
  }
  expect(await chartingApi.getLastSavedChart()).toMatchObject({ name: 'Layout 25' });
});

import { createTestStore } from '@/testing/createTestStore';
import { setUpTestService } from '@/testing/setUpTestService';
import { signInTestUser } from '@/testing/signInTestUser';

import { findSavedDocument } from './service';

const service = setUpTestService();

test.each([
  ['b', 'b'],
  ['gone', undefined],
])('the document "%s" is looked for on all pages of its well', async (id, found) => {
  await signInTestUser(createTestStore().store);
  await service.setAnswers(
    ['a', 'b'].map((Id, index) => ({
      method: 'POST',
      path: '/upstreamDocuments',
      times: 1,
      body: { Result: { Value: { Items: [{ Id }], Page: index + 1, TotalPages: 2 } } },
    })),
  );
  expect((await findSavedDocument({ id, wellIdentifier: 'W 1/2' }))?.Id).toBe(found);
});

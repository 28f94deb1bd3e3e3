import { configService } from '@/config/configService';
import { liveChatClient } from '@/platform/vendors/liveChatClient';

import { liveChat } from './liveChat';

test('the support desk is told who asks, also of a user without a last name', () => {
  jest.spyOn(configService, 'getEnv').mockReturnValue(configService.getAllEnvs()[0]);
  const addPreChatField = jest.spyOn(liveChatClient, 'addPreChatField');
  const configure = jest.spyOn(liveChatClient, 'configure');

  liveChat.start({ firstName: 'Ann', lastName: null, email: 'ann@example.com', isTablet: true });

  expect(addPreChatField.mock.calls.map(([, value, , , key]) => [key, value])).toEqual([
    ['pre_chat_first_name_key', 'Ann'],
    ['pre_chat_last_name_key', ''],
    ['pre_chat_email_key', 'ann@example.com'],
    ['pre_chat_location_key', expect.stringMatching(/^(IOS|Android) Tablet ver\. .* \(\w+\)$/)],
  ]);
  expect(configure.mock.calls[0].at(-1)).toBe('Ann ');
});

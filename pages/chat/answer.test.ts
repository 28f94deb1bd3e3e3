import type { ChatPageTexts } from '@/features/chat/chatPageTexts';
import { until } from '@/testing/waits';

import { sendAdditionalFeedback, writeAnswer } from './answer';
import type { ChatService } from './service';
import type { Feedback, Turn } from './wire';

test('a text that could not be sent can be sent again, and only then is its writer thanked', async () => {
  const told: string[] = [];
  window.appBridge = { post: (text) => void told.push(JSON.parse(text).type), cover() {} };
  let isOnline = false;
  const sent: Feedback[] = [];
  const service = {
    async rate(_: string, feedback: Feedback) {
      if (!isOnline) throw new Error('No connection');
      sent.push(feedback);
    },
  } as ChatService;
  const texts = { notHelpful: 'Bad', feedbackFailed: 'Not sent', tryAgain: 'Again' };
  const turn: Turn = { question: '', parts: [{ type: 'end', responseId: 'a' }] };
  const page = document.createElement('div');
  await writeAnswer(page, service, turn, texts as ChatPageTexts, () => {});
  const find = (text: string) =>
    [...page.querySelectorAll('button')].find(({ textContent }) => textContent === text);

  find('Bad')?.click();
  sendAdditionalFeedback({ feedbackText: 'An old price', tags: [] });
  await until(() => page.textContent?.includes('Not sent') && find('Again')?.hidden === false);
  await new Promise((resolve) => setTimeout(resolve));
  expect(told).toEqual(['vaveZEFeedbackAdditional']);

  isOnline = true;
  find('Again')?.click();
  await until(() => told.length > 1);
  expect(sent).toEqual([{ rating: 'negative', feedbackText: 'An old price', tags: [] }]);
  expect(told.at(-1)).toBe('vaveZEShowFeedbackMessageSent');
  expect(page.textContent).not.toContain('Not sent');
  expect(find('Again')?.hidden).toBe(true);
});

import { t } from '@/i18n/t';

const names = [
  'askAbout',
  'helpful',
  'notHelpful',
  'tellMore',
  'methodology',
  'sources',
  'feedbackFailed',
  'answerFailed',
  'examplesFailed',
  'tryAgain',
] as const;

/** The texts of the chat page, in the user's language. */
export type ChatPageTexts = Record<(typeof names)[number], string>;

export const getChatPageTexts = (sector: string) =>
  Object.fromEntries(
    names.map((name) => [name, t(`chat.page.${name}`, { sector })]),
  ) as ChatPageTexts;

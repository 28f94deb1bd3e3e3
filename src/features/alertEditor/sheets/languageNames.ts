import { t } from '@/i18n/t';

const known = ['English', 'Portuguese', 'Spanish', 'Chinese', 'Korean'] as const;

export function getLanguageName(language: string) {
  const name = known.find((one) => one === language);
  return name ? t(`alertsNews.languages.${name}`) : language;
}

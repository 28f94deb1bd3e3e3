/**
 * The languages in which the service writes its content, as the user's profile stores them. The
 * first one stands in for a language that the list lacks.
 */
export const languageList = [
  { label: 'English', value: 'en', culture: 'en-US' },
  { label: 'Chinese', value: 'chn', culture: 'zh-CN' },
  { label: 'Japanese', value: 'jp', culture: 'ja-JP' },
  { label: 'Spanish', value: 'es', culture: 'es-NI' },
  { label: 'Portuguese', value: 'pt', culture: 'pt-BR' },
];

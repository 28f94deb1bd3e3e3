import { createContext } from 'react';

/** Parts of the article pages that the opener of the sheet does without. */
export const NewsDetailsContext = createContext({
  hideRelatedItems: false,
  hideTranslations: false,
});

import { createContext, type PropsWithChildren } from 'react';

const nothingHidden = { hideRelatedItems: false, hideTranslations: false };

/** Parts of the article pages that the opener of the sheet can leave out. */
export const NewsDetailsContext = createContext(nothingHidden);

type NewsDetailsContextProviderProps = PropsWithChildren<Partial<typeof nothingHidden>>;

export const NewsDetailsContextProvider = ({
  children,
  hideRelatedItems = false,
  hideTranslations = false,
}: NewsDetailsContextProviderProps) => (
  <NewsDetailsContext value={{ hideRelatedItems, hideTranslations }}>{children}</NewsDetailsContext>
);

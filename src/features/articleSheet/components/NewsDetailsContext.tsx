import { createContext, type PropsWithChildren } from 'react';

type SheetContext = {
  /** Parts of the article pages that the opener of the sheet can leave out. */
  hideRelatedItems: boolean;
  hideTranslations: boolean;
  /** How far each article has been read, in a sheet that another one can cover. */
  offsets?: Map<string, number>;
};

export const NewsDetailsContext = createContext<SheetContext>({
  hideRelatedItems: false,
  hideTranslations: false,
});

type NewsDetailsContextProviderProps = PropsWithChildren<Partial<SheetContext>>;

export const NewsDetailsContextProvider = ({
  children,
  hideRelatedItems = false,
  hideTranslations = false,
  offsets,
}: NewsDetailsContextProviderProps) => (
  <NewsDetailsContext value={{ hideRelatedItems, hideTranslations, offsets }}>
    {children}
  </NewsDetailsContext>
);

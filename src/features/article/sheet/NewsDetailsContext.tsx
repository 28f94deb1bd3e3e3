import { createContext, type PropsWithChildren, useContext, useState } from 'react';

import { createSheetMemory, type SheetMemory } from './sheetMemory';

/** A related article, as far as its list has it. */
export type RelatedNewsItem = { Id: string; Headline?: string; UpdatedDate?: string };

/** What the parts of one open article sheet share. */
type NewsDetailsContextValue = {
  memory: SheetMemory;
  hideRelatedItems: boolean;
  hideTranslations: boolean;
  /** The article in the second sheet. */
  relatedNewsItem: RelatedNewsItem | null;
  setRelatedNewsItem: (item: RelatedNewsItem | null) => void;
};

const Context = createContext<NewsDetailsContextValue>({
  memory: createSheetMemory(),
  hideRelatedItems: false,
  hideTranslations: false,
  relatedNewsItem: null,
  setRelatedNewsItem: () => {},
});

export const useNewsDetailsContext = () => useContext(Context);

type NewsDetailsContextProviderProps = PropsWithChildren<{
  hideRelatedItems?: boolean;
  hideTranslations?: boolean;
}>;

export function NewsDetailsContextProvider({
  hideRelatedItems = false,
  hideTranslations = false,
  children,
}: NewsDetailsContextProviderProps) {
  const [memory] = useState(createSheetMemory);
  const [relatedNewsItem, setRelatedNewsItem] = useState<RelatedNewsItem | null>(null);

  return (
    <Context
      value={{ memory, hideRelatedItems, hideTranslations, relatedNewsItem, setRelatedNewsItem }}
    >
      {children}
    </Context>
  );
}

import { createContext, type PropsWithChildren } from 'react';

type SymbolItemContextValue = {
  showContextButton: boolean;
  contextMenuAction?: () => void;
};

/** Tells the layouts of a price row whether it has a menu, and opens it. */
export const SymbolItemContext = createContext<SymbolItemContextValue>({
  showContextButton: false,
});

type ProviderProps = PropsWithChildren<Partial<SymbolItemContextValue>>;

export function SymbolItemContextProvider({
  showContextButton = false,
  contextMenuAction,
  children,
}: ProviderProps) {
  return (
    <SymbolItemContext value={{ showContextButton, contextMenuAction }}>
      {children}
    </SymbolItemContext>
  );
}

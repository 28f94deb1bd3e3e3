import { createContext, type PropsWithChildren } from 'react';

type SymbolItemContextValue = {
  showContextButton: boolean;
  /**
   * Keeps the space of the menu's button, so that the row does not change while the menu is open.
   */
  isContextButtonHidden?: boolean;
  contextMenuAction?: () => void;
};

/** Tells the layouts of a price row whether it has a menu, and opens it. */
export const SymbolItemContext = createContext<SymbolItemContextValue>({
  showContextButton: false,
});

type ProviderProps = PropsWithChildren<Partial<SymbolItemContextValue>>;

export function SymbolItemContextProvider({
  showContextButton = false,
  isContextButtonHidden,
  contextMenuAction,
  children,
}: ProviderProps) {
  return (
    <SymbolItemContext value={{ showContextButton, isContextButtonHidden, contextMenuAction }}>
      {children}
    </SymbolItemContext>
  );
}

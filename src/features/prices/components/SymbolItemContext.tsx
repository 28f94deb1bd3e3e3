import { createContext, type PropsWithChildren } from 'react';

type SymbolItemContextValue = {
  /** The price of the row, as the menu's button says it. */
  name: string;
  showContextButton: boolean;
  /**
   * Keeps the space of the menu's button, so that the row does not change while the menu is open.
   */
  isContextButtonHidden?: boolean;
  contextMenuAction?: () => void;
};

/** Tells the layouts of a price row whether it has a menu, and opens it. */
export const SymbolItemContext = createContext<SymbolItemContextValue>({
  name: '',
  showContextButton: false,
});

type ProviderProps = PropsWithChildren<
  Pick<SymbolItemContextValue, 'name'> & Partial<SymbolItemContextValue>
>;

export function SymbolItemContextProvider({
  name,
  showContextButton = false,
  isContextButtonHidden,
  contextMenuAction,
  children,
}: ProviderProps) {
  return (
    <SymbolItemContext
      value={{ name, showContextButton, isContextButtonHidden, contextMenuAction }}
    >
      {children}
    </SymbolItemContext>
  );
}

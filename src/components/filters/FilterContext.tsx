import { createContext, type ReactNode, useContext } from 'react';

export type FilterContextValue = {
  /** Changes are applied at once, without a draft and a button. */
  isAutoApply: boolean;
  setIsButtonDisabled: (isDisabled: boolean) => void;
  /** Sets what "Done" runs: a function that returns it, or null to remove it. */
  addSubmitButtonListener: (update: () => (() => void) | null) => void;
};

const FilterContext = createContext<FilterContextValue>({
  isAutoApply: false,
  setIsButtonDisabled: () => {},
  addSubmitButtonListener: () => {},
});

/** Connects the screens of a filter sheet with its button. */
export function FilterProvider({
  children,
  ...value
}: FilterContextValue & { children: ReactNode }) {
  return <FilterContext value={value}>{children}</FilterContext>;
}

export const useFilterContext = () => useContext(FilterContext);

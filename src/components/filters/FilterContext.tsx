import { createContext, type ReactNode, useContext } from 'react';

export type FilterContextValue = {
  /** Changes apply by themselves, without a draft and without a button. */
  isAutoApply: boolean;
  setIsButtonDisabled: (isDisabled: boolean) => void;
  /** Installs what "Done" runs: a function that returns it, or null to remove it. */
  addSubmitButtonListener: (update: () => (() => void) | null) => void;
};

const FilterContext = createContext<FilterContextValue>({
  isAutoApply: false,
  setIsButtonDisabled: () => {},
  addSubmitButtonListener: () => {},
});

/** Joins the screens of a filter sheet to its button. */
export function FilterProvider({
  children,
  ...value
}: FilterContextValue & { children: ReactNode }) {
  return <FilterContext value={value}>{children}</FilterContext>;
}

export const useFilterContext = () => useContext(FilterContext);

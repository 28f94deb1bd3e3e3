/** The params that the list of filters gives to the screen of one of them. */
export type ChoiceParams = {
  /** The filter's name. */
  navEventScreenName: string;
  title: string;
  /** The values that the service offers. */
  offered: readonly string[];
  /** The value when the screen opens; a single one as a list of one. */
  activeFilters: readonly string[];
  /** True if the user has chosen nothing; false if nothing has been set yet. */
  isItemEmpty: boolean;
  /** Receives each new value at once. */
  onChange: (value: string | string[]) => void;
};

type CachedSelector<Root, DatesRoot, Value> = {
  originSelector: (state: Root) => Value;
  /** When the value was last loaded, in milliseconds since 1970. */
  lastLoadDateSelector: (state: DatesRoot) => number | null | undefined;
  lifeTime: number;
  /** What stands in place of a value that is too old to be shown. */
  noCacheValue: Value;
};

/** A selector that hides a value once its last load is older than `lifeTime` milliseconds. */
export const cacheSelector =
  <Root, DatesRoot, Value>({
    originSelector,
    lastLoadDateSelector,
    lifeTime,
    noCacheValue,
  }: CachedSelector<Root, DatesRoot, Value>) =>
  (state: Root & DatesRoot): Value => {
    const lastLoad = lastLoadDateSelector(state);
    return lastLoad && Date.now() - lifeTime > lastLoad ? noCacheValue : originSelector(state);
  };

/** The beginnings of warnings of React Navigation that are expected here. */
const expected = [
  // A state with functions in its params cannot be stored and restored. The app stores none.
  'Non-serializable values were found in the navigation state',
  // Links and usage reports know the tab and the first screen inside it by the same name.
  `Found screens with the same name nested inside one another. Check:

dashboard > watchlist, dashboard > watchlist > watchlist

`,
];

/** `LogBox` could only hide them on a phone's screen, not keep them out of the console. */
export function muteExpectedWarnings() {
  if (!__DEV__) return;
  const { warn } = console;
  console.warn = (...parts: unknown[]) => {
    const [text] = parts;
    if (typeof text === 'string' && expected.some((start) => text.startsWith(start))) return;
    warn(...parts);
  };
}

const WARNING = 'Non-serializable values were found in the navigation state';

/**
 * React Navigation warns of functions in route params because such a state cannot be stored and
 * restored. The app stores no navigation state. `LogBox` could only hide the warning on a phone's
 * screen, not keep it out of the console.
 */
export function allowFunctionsInParams() {
  if (!__DEV__) return;
  const { warn } = console;
  console.warn = (...parts: unknown[]) => {
    const [text] = parts;
    if (typeof text !== 'string' || !text.startsWith(WARNING)) warn(...parts);
  };
}

import { eventBus } from './eventBus';

/** Settles when the screen of that route next comes to the front. */
export const untilScreen = (name: string) =>
  new Promise<void>((resolve) => {
    const unsubscribe = eventBus.subscribeNavStateChange(({ nextRoute }) => {
      if (nextRoute?.name !== name) return;
      unsubscribe();
      resolve();
    });
  });

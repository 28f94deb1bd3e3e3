/** "finish": the text was read to its end; "cancel": it was cut off. */
export type SpeechEvent = 'start' | 'finish' | 'cancel';

/** Listeners of a voice, by event. */
export function createSpeechEvents() {
  const listeners = new Map<SpeechEvent, Set<() => void>>();
  return {
    subscribe(event: SpeechEvent, listener: () => void): () => void {
      const own = () => listener();
      const ofEvent = listeners.get(event) ?? new Set();
      listeners.set(event, ofEvent.add(own));
      return () => {
        ofEvent.delete(own);
      };
    },
    tell(event: SpeechEvent): void {
      for (const listener of listeners.get(event) ?? []) listener();
    },
  };
}

// The app and its browser journeys draw single parts by themselves.
declare module 'react-dom/client' {
  import type { ReactNode } from 'react';

  export function createRoot(
    container: Element,
    options?: { onUncaughtError?: (error: unknown) => void },
  ): { render(node: ReactNode): void; unmount(): void };
}

declare global {
  interface Window {
    // Set by the app before the page's own scripts run.
    appBridge?: { post(text: string): void };
  }
}

/** Sends a message to the app; any value that JSON can represent. */
export function post<Message>(message: Message): void {
  window.appBridge?.post(JSON.stringify(message));
}

/** Offers functions that the app can call. */
export function receive<Functions extends object>(functions: Functions): void {
  Object.assign(window, functions);
}

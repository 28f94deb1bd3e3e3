declare global {
  interface Window {
    // The app puts it there before the page's own scripts run.
    appBridge?: { post(text: string): void };
  }
}

/** Tells the app something; any value that JSON can write. */
export function post<Message>(message: Message): void {
  window.appBridge?.post(JSON.stringify(message));
}

/** Offers functions that the app can call. */
export function receive<Functions extends object>(functions: Functions): void {
  Object.assign(window, functions);
}

type PhoneBridge = {
  postMessage(text: string): void;
};

declare global {
  interface Window {
    // Phones put it there themselves, browsers get it from the app.
    ReactNativeWebView?: PhoneBridge;
  }
}

/** Tells the app something; any value that JSON can write. */
export function post<Message>(message: Message): void {
  window.ReactNativeWebView?.postMessage(JSON.stringify(message));
}

/** Offers functions that the app can call. */
export function receive<Functions extends object>(functions: Functions): void {
  Object.assign(window, functions);
}

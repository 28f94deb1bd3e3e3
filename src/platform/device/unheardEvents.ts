/** Only a browser tells an app of more than it asks for. */
export function leaveOutUnheardEvents() {}

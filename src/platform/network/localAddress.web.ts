/** Address of the local service: the one that served this page, "http://host:port". */
export function localAddress(): string {
  const { protocol, hostname, origin } = window.location;
  const port = process.env.EXPO_PUBLIC_SERVICE_PORT;
  return port ? `${protocol}//${hostname}:${port}` : origin;
}

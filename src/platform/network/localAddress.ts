import Constants from 'expo-constants';

const defaultPort = '8090';

/** Address of the local service, on the computer that serves this app: "http://host:port". */
export function localAddress(): string {
  const host = Constants.expoConfig?.hostUri?.replace(/:\d+$/, '') ?? 'localhost';
  return `http://${host}:${process.env.EXPO_PUBLIC_SERVICE_PORT ?? defaultPort}`;
}

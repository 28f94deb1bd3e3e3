import { startService } from './startService';

const {
  PORT = '8090',
  HOST = '0.0.0.0',
  SEED_SCALE = '1',
  LIVE = '0',
  TOKEN_KEY,
  DIST,
} = process.env;

startService({
  port: Number(PORT),
  host: HOST,
  seedScale: Number(SEED_SCALE),
  pace: Number(LIVE),
  tokenKey: TOKEN_KEY,
  dist: DIST,
}).then(
  ({ address }) => console.log(`Tavrin service ready at ${address}`),
  (error: Error) => {
    console.error(`The service did not start: ${error.message}`);
    process.exitCode = 1;
  },
);

// The app reads the settings of its build, as it does when it is bundled.
process.loadEnvFile(`${__dirname}/.env`);

// The preset leaves packages as they are but for those of React Native; these are ES modules too.
const [packages, ...others] = require('jest-expo/jest-preset').transformIgnorePatterns;
const esModules =
  '@noble|@tanstack|trading-signals|react-redux|@reduxjs|immer|redux|reselect|htmlparser2|domhandler|domutils|dom-serializer|domelementtype|entities';

const native = {
  transformIgnorePatterns: [packages.replace('(?!(', `(?!(${esModules}|`), ...others],
  moduleNameMapper: {
    '^@/(.*)$': '<rootDir>/src/$1',
    // Tests talk to the local service through Node's own HTTP.
    '^axios$': '<rootDir>/node_modules/axios/dist/node/axios.cjs',
    // The local service itself runs in the tests too.
    '^ws$': '<rootDir>/node_modules/ws/index.js',
    '^react-native-worklets$': 'react-native-worklets/src/mock',
  },
  setupFiles: ['./jest.setup.ts'],
};

const compileFor = (platform) => ({
  '\\.[jt]sx?$': [`${__dirname}/jest.compiler.js`, { platform }],
});

module.exports = {
  // Each worker loads all modules for itself, so more workers would not be faster.
  maxWorkers: '50%',
  // A worker with more memory takes longer to exit than Jest waits for it.
  workerIdleMemoryLimit: '400MB',
  // Tests with a service of their own take their time on a busy machine.
  testTimeout: 120_000,
  projects: [
    {
      ...native,
      displayName: 'app',
      preset: 'jest-expo/ios',
      transform: compileFor('ios'),
      testMatch: ['<rootDir>/src/**/*.test.ts?(x)'],
      testPathIgnorePatterns: ['\\.web\\.test\\.tsx?$'],
    },
    {
      ...native,
      displayName: 'web',
      preset: 'jest-expo/web',
      transform: compileFor('web'),
      testEnvironment: './jest.browser.js',
      testMatch: ['<rootDir>/src/**/*.web.test.ts?(x)', '<rootDir>/pages/**/*.test.ts'],
    },
    {
      displayName: 'service',
      testEnvironment: 'node',
      testMatch: ['<rootDir>/{service,scripts}/**/*.test.ts'],
    },
  ],
};

const { dirname } = require('node:path');

const rootDir = dirname(dirname(__dirname));
const app = require('../../jest.config').projects.find(({ displayName }) => displayName === 'app');

module.exports = {
  rootDir,
  maxWorkers: '50%',
  workerIdleMemoryLimit: '1200MB',
  // Long, because the first journey of a run waits until the app is compiled.
  testTimeout: 300_000,
  testSequencer: `${__dirname}/harness/sequencer.js`,
  projects: ['ios', 'android'].map((platform) => ({
    ...app,
    rootDir,
    displayName: platform,
    preset: `jest-expo/${platform}`,
    transform: { '\\.[jt]sx?$': [`${rootDir}/jest.compiler.js`, { platform }] },
    moduleNameMapper: {
      ...app.moduleNameMapper,
      // Uses its source, as the bundles do, because Babel does not find the worklets in the
      // compiled form.
      '^react-native-gesture-handler/ReanimatedSwipeable$':
        'react-native-gesture-handler/src/components/ReanimatedSwipeable',
    },
    testEnvironment: '<rootDir>/e2e/phone/harness/environment.js',
    setupFiles: [...app.setupFiles, '<rootDir>/e2e/phone/harness/nativeSide.tsx'],
    testMatch: ['<rootDir>/e2e/phone/*.phone.ts'],
  })),
};

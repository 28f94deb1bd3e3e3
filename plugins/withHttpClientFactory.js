const { copyFileSync, mkdirSync } = require('node:fs');
const { join } = require('node:path');
const { CodeGenerator, withDangerousMod, withMainApplication } = require('expo/config-plugins');

const FOLDER = 'app/src/main/java/com/halvorn/tavrin/network';
const FILE = 'HttpClientFactory.java';

const withFile = (config) =>
  withDangerousMod(config, [
    'android',
    (given) => {
      const folder = join(given.modRequest.platformProjectRoot, FOLDER);
      mkdirSync(folder, { recursive: true });
      copyFileSync(join(__dirname, FILE), join(folder, FILE));
      return given;
    },
  ]);

/** Puts the clients of `HttpClientFactory.java` into the build for Android. */
module.exports = (config) =>
  withMainApplication(withFile(config), (given) => {
    given.modResults.contents = CodeGenerator.mergeContents({
      src: given.modResults.contents,
      newSrc: '    com.halvorn.tavrin.network.HttpClientFactory.install(this)',
      tag: 'http-client-factory',
      anchor: /super\.onCreate\(\)/,
      offset: 1,
      comment: '//',
    }).contents;
    return given;
  });

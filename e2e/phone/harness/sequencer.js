const Sequencer = require('@jest/test-sequencer').default;

/** One system after the other, so that the second finds the app compiled. */
module.exports = class BySystem extends Sequencer {
  sort(tests) {
    const isSecond = ({ context }) => Number(context.config.displayName?.name === 'android');
    return super.sort(tests).toSorted((a, b) => isSecond(a) - isSecond(b));
  }
};

const Sequencer = require('@jest/test-sequencer').default;

/** Runs all journeys of one system before the other, so that compiled code can be reused. */
module.exports = class BySystem extends Sequencer {
  sort(tests) {
    const isSecond = ({ context }) => Number(context.config.displayName?.name === 'android');
    return super.sort(tests).toSorted((a, b) => isSecond(a) - isSecond(b));
  }
};

/** Says after each file of tests how many are done. */
module.exports = class Progress {
  onTestResult(test, result, { numPassedTestSuites, numFailedTestSuites, numTotalTestSuites }) {
    console.log(`${numPassedTestSuites + numFailedTestSuites} of ${numTotalTestSuites} files`);
  }
};

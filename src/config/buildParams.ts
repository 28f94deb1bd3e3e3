/** How this build of the app differs from others; fixed when it is built, see `.env`. */
export const buildParams = {
  /**
   * "private" builds keep a switched environment; all but "public" ones can open the debug menu.
   */
  getBuildType: () => process.env.EXPO_PUBLIC_BUILD_TYPE ?? 'public',
  isAnalyticLogsToConsoleEnabled: () => process.env.EXPO_PUBLIC_LOG_USAGE_EVENTS === 'true',
  isSessionTrackEnabled: () => process.env.EXPO_PUBLIC_TRACK_SESSION !== 'false',
  isVersionCheckEnabled: () => process.env.EXPO_PUBLIC_CHECK_VERSION !== 'false',
  isAutoTestsBuild: () => process.env.EXPO_PUBLIC_AUTO_TESTS === 'true',
  isChinaAPK: () => process.env.EXPO_PUBLIC_CHINA_BUILD === 'true',
};

declare namespace NodeJS {
  interface Require {
    /** All files of a folder that match, by their paths from there. Only the bundler knows it. */
    context(folder: string, isDeep: boolean, pattern: RegExp): (path: string) => number;
  }
}

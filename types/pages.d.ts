declare module '*.html' {
  /** An embedded page of the app, to be passed to `LocalPage`. */
  const page: number;
  export default page;
}

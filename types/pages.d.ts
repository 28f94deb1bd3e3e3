declare module '*.html' {
  /** A page that the app shows inside itself; give it to `LocalPage`. */
  const page: number;
  export default page;
}

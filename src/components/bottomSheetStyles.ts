/** The least height of a sheet's header; other headers inside sheets keep to it. */
export const HEADER_MIN_HEIGHT = 48;

/**
 * What names the page of a link: its address and its "path", and that it has a sector or a type. All
 * other values can be any words, such as a newsletter's name for its campaign.
 */
export const getPageName = (link: string) =>
  link.replace(/([?&])(path=[^&#]*|(?:keySector|reportType)=)?[^&#]*/g, '$1$2');

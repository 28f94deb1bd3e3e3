/** Topics go into links with their blanks and ampersands encoded and all else as it is. */
export const getEncodedTopicURL = (text: string): string =>
  text.replaceAll(' ', '%20').replaceAll('&', '%26');

export const getDecodedTopicURL = (text: string): string =>
  text.replaceAll('%20', ' ').replaceAll('%26', '&');

/** In links, only the blanks and ampersands of topics are encoded. */
export const getEncodedTopicURL = (text: string): string =>
  text.replaceAll(' ', '%20').replaceAll('&', '%26');

export const getDecodedTopicURL = (text: string): string =>
  text.replaceAll('%20', ' ').replaceAll('%26', '&');

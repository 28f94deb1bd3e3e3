/** The functions of the page that draws PDF documents. */
export type PdfPage = {
  /** Shows the document from this page on; the first is 1. */
  open: (bytes: Uint8Array, page: number) => void;
};

export type PdfPageMessage = {
  type: 'onLoadComplete' | 'onPageChanged' | 'onError';
  /** With "onPageChanged". */
  page?: number;
};

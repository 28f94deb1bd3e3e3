/** The functions of the page that draws PDF documents. */
export type PdfPage = {
  /** Shows the document from this page on; the first is 1. */
  open: (bytes: Uint8Array, page: number) => void;
  /** The answer to "onMissingFile"; no bytes if there is no such file. */
  takeFile: (name: string, bytes?: Uint8Array) => void;
};

export type PdfPageMessage = {
  type: 'onLoadComplete' | 'onPageChanged' | 'onMissingFile' | 'onError';
  /** With "onPageChanged". */
  page?: number;
  /** With "onMissingFile": a character map that the document asks for. */
  file?: string;
};

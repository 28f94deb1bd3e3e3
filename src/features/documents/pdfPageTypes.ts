import type { DocumentPlace } from './types';

/** The functions of the page that draws PDF documents. */
export type PdfPage = {
  /** Shows the document from this place on, or from its start. */
  open: (bytes: Uint8Array, place?: DocumentPlace) => void;
  /** The answer to "onMissingFile"; no bytes if there is no such file. */
  takeFile: (name: string, bytes?: Uint8Array) => void;
};

export type PdfPageMessage = {
  type: 'onLoadComplete' | 'onPlaceChanged' | 'onMissingFile' | 'onError';
  /** With "onPlaceChanged". */
  place?: DocumentPlace;
  /** With "onMissingFile": a character map that the document asks for. */
  file?: string;
};

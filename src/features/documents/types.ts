/** Identifies a document: by its address, or by its id at the service. */
export type DocumentSource = {
  id?: string;
  /** Wins over everything else. */
  url?: string;
  /** One of `KeyFileFormatType`. */
  keyFileFormat?: string;
  keyFileVersion?: string;
  /** One of `ReportMimeType`. */
  mimeType?: string;
  /** Without its extension. */
  fileName?: string;
  /** Follows the address of the stream, with its "?". */
  queryParams?: string;
  /** An answer of the chat quotes the document. */
  isFromVaveZE?: boolean;
};

/** How far a document has been read. */
export type DocumentPlace = {
  /** The first is 1. */
  page: number;
  /** What is at the upper edge of the view, in the measure of the document. */
  top: number;
};

export type DocumentLoadParams = DocumentSource & {
  /** The cache unless given. */
  fileDir?: string;
  /** False saves the document on the device in place of showing it. */
  isPreviewAvailable?: boolean;
  /** A copy in the cache is then used in place of a download. */
  isOfflineMode?: boolean;
  /** Closes the viewer, when the document opens in another app or has been saved. */
  onDismiss?: () => void;
};

/** The kinds of content that the viewer can draw. */
export type LoadedDocument =
  | { renderer: 'pdf'; bytes: Uint8Array }
  | { renderer: 'image'; uri: string }
  | { renderer: 'text'; text: string };

/** What is being read, and how far. The viewer goes on there after another sheet has covered it. */
export type DocumentReading = { loaded?: LoadedDocument; place?: DocumentPlace };

/** How the view of a document asks for the reader's place in it, and notes a new one. */
export type PlaceNotes = {
  getPlace: () => DocumentPlace | undefined;
  onRead: (place: DocumentPlace) => void;
};

/** A file of a report or another document, as the service lists it. */
export type DocumentFile = { Id: string; MimeType: string; ReportName?: string };

/** Names a document: by its address, or by its id at the service. */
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

/** What file downloads send; other requests get theirs from the HTTP client. */
export type Credentials = { token: string; langCode: string };

export type DocumentLoadParams = DocumentSource &
  Credentials & {
    /** The cache unless given. */
    fileDir?: string;
    /** False saves the document on the device in place of showing it. */
    isPreviewAvailable?: boolean;
    /** A copy in the cache then stands in for the download. */
    isOfflineMode?: boolean;
    /** Closes the viewer, when the document opens in another app. */
    onDismiss?: () => void;
  };

/** What the viewer can draw. */
export type LoadedDocument =
  | { renderer: 'pdf'; bytes: Uint8Array }
  | { renderer: 'image'; uri: string }
  | { renderer: 'text'; text: string };

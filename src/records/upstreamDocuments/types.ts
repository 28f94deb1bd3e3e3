import type { DocumentFile } from '@/records/documents/types';

/** A document that was filed for a well. */
export type UpstreamDocumentRecord = {
  /** Also the id of its file. */
  Id: string;
  /** Its title. */
  WellIdentifier?: string;
  ContentType?: string;
  DocumentType?: string;
  SubDocumentType?: string;
  Geography: string[];
  Commodity: string[];
  Sector?: string[];
  Country?: string;
  MimeType?: string;
  /** The extension of its file, when the app knows the type. */
  ParsedMimeType?: string;
  /** The first one counts. */
  PublicationDate: string[];
  UpdatedDate?: string;
  ParsedTags: string[];
  /** Its one file. */
  PublicationGrouping: DocumentFile[];
};

/** A file of a report or another document, as the service lists it. */
export type DocumentFile = { Id: string; MimeType: string; ReportName?: string };

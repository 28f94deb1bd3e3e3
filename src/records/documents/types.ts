/** A file of a report or another document, as the service lists it. */
export type DocumentFile = { Id: string; MimeType: string; ReportName?: string };

/** What file downloads send; other requests get theirs from the HTTP client. */
export type Credentials = { token: string; langCode: string };

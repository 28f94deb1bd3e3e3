/** The one folder that the app itself keeps inside its cache folder. */
export const DOCUMENT_CACHE = 'tavrin-documents';

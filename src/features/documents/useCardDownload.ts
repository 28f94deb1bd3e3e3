import { useState } from 'react';

import type { DocumentFile } from '@/records/documents/types';
import {
  type DownloadedDocument,
  trackDocumentDownloadError,
} from '@/services/usage/downloadEvents';

import { getFileNumber } from './menus/downloadRows';
import { useDownloadDocument } from './useDownloadDocument';

type CardFiles = {
  files: readonly DocumentFile[];
  /** Without extension; asked for at each download. */
  getFileName: () => string;
  /** The data about the document for the usage event of a failure. */
  tracked: DownloadedDocument;
  /** Called for each download that starts, with its kind as in the menu. */
  onStart: (kind: string) => void;
};

/** Downloads the files of a card. Pass `loading` to its attachment button. */
export function useCardDownload({ files, getFileName, tracked, onStart }: CardFiles) {
  const [running, setRunning] = useState(0);
  const { downloadDocument } = useDownloadDocument();

  const download = (kind: string, index: number) => {
    const file = files[index];
    if (!file) return;
    const number = getFileNumber(files, index);
    setRunning((count) => count + 1);
    onStart(kind);
    void downloadDocument({
      id: file.Id,
      fileName: `${getFileName()}${number > 1 ? `(${number})` : ''}`,
      // The menu names every spreadsheet "xlsx", but an older one would not open with that
      // extension.
      mimeType: file.MimeType,
    })
      .catch(() => trackDocumentDownloadError(tracked))
      .finally(() => setRunning((count) => count - 1));
  };

  return { loading: running > 0 ? 0 : -1, download };
}

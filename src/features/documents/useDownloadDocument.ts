import { type CancelTokenSource, isCancel } from 'axios';
import { useEffect, useRef } from 'react';

import { AppConstants } from '@/constants/appConstants';
import { ReportMimeType } from '@/constants/contentEnums';
import { eventHandler } from '@/services/files/eventHandler';
import { getDownloadDir } from '@/services/files/publicFolders';
import { CancelToken } from '@/services/http/apiClient';

import { selectDocumentHandler } from './handlers';
import type { DocumentSource } from './types';

type DocumentRequest = Pick<DocumentSource, 'id' | 'fileName' | 'mimeType' | 'queryParams'>;

/**
 * Saves documents of the service on the device. When a document cannot be loaded or saved, the user
 * sees a notice and the promise rejects. When the component unmounts, a running download is
 * cancelled silently.
 */
export function useDownloadDocument() {
  const latest = useRef<CancelTokenSource>(null);
  useEffect(() => () => latest.current?.cancel(AppConstants.ERROR_CANCEL_LOAD), []);

  const download = async ({ mimeType, ...request }: DocumentRequest) => {
    const load = {
      ...request,
      mimeType: mimeType || ReportMimeType.PDF,
      fileDir: await getDownloadDir(),
      isPreviewAvailable: false,
    };
    const source = CancelToken.source();
    latest.current = source;
    await selectDocumentHandler(load).handleLoad(load, source);
  };

  const downloadDocument = (request: DocumentRequest) =>
    download(request).catch((error: unknown) => {
      if (!isCancel(error)) eventHandler('common.error.fileDownloadedError');
      throw error;
    });

  return { downloadDocument };
}

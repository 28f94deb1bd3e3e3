import { type CancelTokenSource, isCancel } from 'axios';
import { useEffect, useRef } from 'react';
import { useStore } from 'react-redux';

import { AppConstants } from '@/constants/appConstants';
import { ReportMimeType } from '@/constants/contentEnums';
import { getCredentials } from '@/records/documents/service';
import { eventHandler } from '@/services/files/eventHandler';
import { getDownloadDir } from '@/services/files/publicFolders';
import { CancelToken } from '@/services/http/apiClient';
import type { UserRoot } from '@/store/user/selectors';

import { selectDocumentHandler } from './handlers';
import type { DocumentSource } from './types';

type DocumentRequest = Pick<DocumentSource, 'id' | 'fileName' | 'mimeType' | 'queryParams'>;

/**
 * Saves documents of the service on the device. When a document cannot be loaded or saved, the user
 * sees a notice and the promise rejects. When the component unmounts, a running download is
 * cancelled silently.
 */
export function useDownloadDocument() {
  const store = useStore<UserRoot>();
  const latest = useRef<CancelTokenSource>(null);
  useEffect(() => () => latest.current?.cancel(AppConstants.ERROR_CANCEL_LOAD), []);

  const download = async ({ mimeType, ...request }: DocumentRequest) => {
    const load = {
      ...request,
      ...getCredentials(store.getState()),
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

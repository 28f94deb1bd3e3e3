import { isCancel } from 'axios';

import { ReportMimeType } from '@/constants/contentEnums';
import { eventHandler } from '@/services/files/eventHandler';
import { getDownloadDir } from '@/services/files/publicFolders';
import { CancelToken } from '@/services/http/apiClient';

import { selectDocumentHandler } from './handlers';
import type { DocumentSource } from './types';

type DocumentRequest = Pick<DocumentSource, 'id' | 'fileName' | 'mimeType' | 'queryParams'>;

async function download({ mimeType, ...request }: DocumentRequest) {
  const load = {
    ...request,
    mimeType: mimeType || ReportMimeType.PDF,
    fileDir: await getDownloadDir(),
    isPreviewAvailable: false,
  };
  await selectDocumentHandler(load).handleLoad(load, CancelToken.source());
}

const downloadDocument = (request: DocumentRequest) =>
  download(request).catch((error: unknown) => {
    if (!isCancel(error)) eventHandler('common.error.fileDownloadedError');
    throw error;
  });

/**
 * Saves documents of the service on the device. When a document cannot be loaded or saved, the user
 * sees a notice and the promise rejects. A download goes on when its card has scrolled away; only a
 * sign-out ends it.
 */
export const useDownloadDocument = () => ({ downloadDocument });

import { type CancelTokenSource, isCancel } from 'axios';
import { useEffect, useRef } from 'react';

import { configService } from '@/config/configService';
import { AppConstants } from '@/constants/appConstants';
import { isIOS } from '@/platform/device/device';
import { eventHandler } from '@/services/files/eventHandler';
import { joinFileName, writeBase64File } from '@/services/files/files';
import { getDownloadDir, getPermissions } from '@/services/files/publicFolders';
import { apiClient, CancelToken } from '@/services/http/apiClient';
import { shareDownloadedFile } from '@/services/share/shareFiles';
import { toSegment } from '@/utils/toSegment';

type DocumentRequest = {
  /** Without its extension. */
  fileName: string;
  id: string;
  mimeType?: string;
  queryParams?: string;
};

async function saveDocument(path: string, bytes: Uint8Array) {
  if (isIOS) {
    await writeBase64File(path, bytes);
    await shareDownloadedFile(path);
    return;
  }
  if (!(await getPermissions())) throw new Error('No permission to write file');
  await writeBase64File(path, bytes);
  eventHandler('common.fileDownloaded');
}

/**
 * Saves documents of the service on the device. When a document cannot be loaded or saved, the user
 * is told and the promise fails; one that is still on its way when the caller goes is given up
 * without a word.
 */
export function useDownloadDocument() {
  const latest = useRef<CancelTokenSource>(null);
  useEffect(() => () => latest.current?.cancel(AppConstants.ERROR_CANCEL_LOAD), []);

  const download = async ({
    fileName,
    id,
    mimeType = 'pdf',
    queryParams = '',
  }: DocumentRequest) => {
    const { Tavrin } = configService.getEnv();
    const path = joinFileName(await getDownloadDir(), `${fileName}.${mimeType}`);
    const source = CancelToken.source();
    latest.current = source;
    const { data } = await apiClient.get<ArrayBuffer>(
      `${Tavrin}/news/v1/search/stream/${toSegment(id)}${queryParams}`,
      {
        responseType: 'arraybuffer',
        timeout: AppConstants.FILE_DOWNLOAD_TIME,
        cancelToken: source.token,
      },
    );
    await saveDocument(path, new Uint8Array(data));
  };

  const downloadDocument = async (request: DocumentRequest) => {
    try {
      await download(request);
    } catch (error) {
      if (!isCancel(error)) eventHandler('common.error.fileDownloadedError');
      throw error;
    }
  };

  return { downloadDocument };
}

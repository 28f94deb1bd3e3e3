import { CanceledError, type CancelTokenSource } from 'axios';
import { useCallback, useEffect, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useStore } from 'react-redux';

import { FetchView } from '@/components/feedback/FetchView';
import { AppConstants } from '@/constants/appConstants';
import { useKeptParams } from '@/hooks/useKeptParams';
import { useOfflineModeInfo } from '@/hooks/useOfflineModeInfo';
import { Overlays } from '@/hub/names';
import { CancelToken } from '@/services/http/apiClient';
import { isOfflineMode, type UserRoot } from '@/store/user/selectors';

import { loadDocument } from '../handlers';
import type { DocumentReading, DocumentSource, LoadedDocument, PlaceNotes } from '../types';
import { ImageDocumentView } from './ImageDocumentView';
import { PdfDocumentView } from './PdfDocumentView';
import { TextDocumentView } from './TextDocumentView';

type DocumentContentProps = {
  document: DocumentSource;
  title: string;
  /** Where it goes on. */
  reading?: DocumentReading;
  onDismiss?: () => void;
  onError?: () => void;
};

/** Loads a document and shows it. */
export function DocumentContent({ reading = {}, ...props }: DocumentContentProps) {
  const offline = useOfflineModeInfo().isOfflineMode;
  const [attempt, setAttempt] = useState(0);
  const latest = useRef(reading);
  useKeptParams(Overlays.DocumentViewer, () => ({ reading: latest.current }));
  const note = (values: DocumentReading) => {
    latest.current = { ...latest.current, ...values };
  };

  return (
    <DocumentLoad
      {...props}
      key={JSON.stringify([offline, attempt])}
      getLoaded={() => latest.current.loaded}
      getPlace={() => latest.current.place}
      onLoaded={(loaded) => note({ loaded })}
      onRead={(place) => note({ place })}
      onRetry={() => {
        note({ loaded: undefined });
        setAttempt(attempt + 1);
      }}
    />
  );
}

type DocumentLoadProps = Omit<DocumentContentProps, 'reading'> &
  PlaceNotes & {
    /** A document that is being read is not loaded again. */
    getLoaded: () => LoadedDocument | undefined;
    onLoaded: (loaded: LoadedDocument | undefined) => void;
    onRetry: () => void;
  };

function DocumentLoad({ onRetry, ...props }: DocumentLoadProps) {
  const { document, title, getPlace, onRead } = props;
  const store = useStore<UserRoot>();
  const latest = useRef(props);
  const running = useRef<CancelTokenSource>(null);

  useEffect(() => {
    latest.current = props;
  });
  useEffect(
    () => () => {
      running.current?.cancel(AppConstants.ERROR_CANCEL_LOAD);
      running.current = null;
    },
    [],
  );

  // A new function would start a new load.
  const load = useCallback(async () => {
    const known = latest.current.getLoaded();
    if (known) return known;
    const source = CancelToken.source();
    running.current = source;
    const params = {
      ...latest.current.document,
      isOfflineMode: isOfflineMode(store.getState()),
      onDismiss: () => latest.current.onDismiss?.(),
    };
    try {
      const loaded = await loadDocument(params, source);
      latest.current.onLoaded(loaded);
      return loaded;
    } catch (error) {
      // A failure is not reported after the viewer has been closed.
      if (running.current !== source) throw new CanceledError(AppConstants.ERROR_CANCEL_LOAD);
      latest.current.onError?.();
      throw error;
    }
  }, [store]);

  const notes = { getPlace, onRead };
  const renderContent = (loaded: LoadedDocument) => {
    switch (loaded.renderer) {
      case 'pdf':
        return <PdfDocumentView {...notes} bytes={loaded.bytes} onRetry={onRetry} title={title} />;
      case 'image':
        return <ImageDocumentView document={document} title={title} uri={loaded.uri} />;
      case 'text':
        return <TextDocumentView {...notes} text={loaded.text} title={title} />;
    }
  };

  return (
    <FetchView
      onLoad={load}
      renderContent={renderContent}
      showErrorNotifications
      style={styles.fill}
    />
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });

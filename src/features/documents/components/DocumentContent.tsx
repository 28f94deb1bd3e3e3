import { CanceledError, type CancelTokenSource } from 'axios';
import { useCallback, useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { useStore } from 'react-redux';

import { FetchView } from '@/components/feedback/FetchView';
import { Text } from '@/components/text/Text';
import { AppConstants } from '@/constants/appConstants';
import { useOfflineModeInfo } from '@/hooks/useOfflineModeInfo';
import { CancelToken } from '@/services/http/apiClient';
import { isOfflineMode, type UserRoot } from '@/store/user/selectors';
import { metrics } from '@/theme/metrics';

import { loadDocument } from '../handlers';
import type { DocumentSource, LoadedDocument } from '../types';
import { ImageDocumentView } from './ImageDocumentView';
import { PdfDocumentView } from './PdfDocumentView';

type DocumentContentProps = {
  document: DocumentSource;
  title: string;
  onDismiss?: () => void;
  onError?: () => void;
};

/** Loads a document and shows it. */
export function DocumentContent(props: DocumentContentProps) {
  const offline = useOfflineModeInfo().isOfflineMode;
  const [attempt, setAttempt] = useState(0);
  return (
    <DocumentLoad
      {...props}
      // Compared by value: a new object or function of the caller does not mean another document.
      key={JSON.stringify([props.document, offline, attempt])}
      onRetry={() => setAttempt(attempt + 1)}
    />
  );
}

function DocumentLoad({ onRetry, ...props }: DocumentContentProps & { onRetry: () => void }) {
  const { document, title } = props;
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
  const load = useCallback(() => {
    const source = CancelToken.source();
    running.current = source;
    const params = {
      ...latest.current.document,
      isOfflineMode: isOfflineMode(store.getState()),
      onDismiss: () => latest.current.onDismiss?.(),
    };
    return loadDocument(params, source).catch((error: unknown) => {
      // A failure is not reported after the viewer has been closed.
      if (running.current !== source) throw new CanceledError(AppConstants.ERROR_CANCEL_LOAD);
      latest.current.onError?.();
      throw error;
    });
  }, [store]);

  const renderContent = (loaded: LoadedDocument) => {
    switch (loaded.renderer) {
      case 'pdf':
        return <PdfDocumentView bytes={loaded.bytes} onRetry={onRetry} title={title} />;
      case 'image':
        return <ImageDocumentView document={document} title={title} uri={loaded.uri} />;
      case 'text':
        return (
          <ScrollView
            aria-label={title}
            contentContainerStyle={styles.text}
            role="group"
            tabIndex={0}
          >
            <Text selectable>{loaded.text}</Text>
          </ScrollView>
        );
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

const styles = StyleSheet.create({
  fill: { flex: 1 },
  text: { padding: 2 * metrics.gridStep },
});

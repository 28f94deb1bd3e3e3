import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import pdfPage from '@/../assets/pages/pdf.html';
import { Error as ErrorView } from '@/components/feedback/Error';
import { Loader } from '@/components/feedback/Loader';
import { LocalPage, type LocalPageHandle } from '@/platform/pages/LocalPage';
import { colors } from '@/theme/colors';
import { number, oneOf, record, required, text } from '@/utils/shape';

import type { PdfPage, PdfPageMessage } from '../pdfPageTypes';
import { readCharacterMap } from '../readCharacterMap';
import type { DocumentPlace, PlaceNotes } from '../types';

type PdfDocumentViewProps = PlaceNotes & {
  bytes: Uint8Array;
  /** What a screen reader calls the document. */
  title: string;
  /** Loads the document anew, when it could not be read. */
  onRetry: () => void;
};

const needs = { workers: true, images: ['blob:'] };

const messageShape = record<PdfPageMessage>({
  type: required(oneOf(['onLoadComplete', 'onPlaceChanged', 'onMissingFile', 'onError'])),
  place: record<DocumentPlace>({ page: required(number), top: required(number) }),
  file: text,
});

/** A PDF document, as wide as the view. */
export function PdfDocumentView({ bytes, title, onRetry, getPlace, onRead }: PdfDocumentViewProps) {
  const page = useRef<LocalPageHandle<PdfPage>>(null);
  const [state, setState] = useState<'loading' | 'shown' | 'failed'>('loading');

  const handOver = async (file: string) =>
    page.current?.call('takeFile', file, await readCharacterMap(file).catch(() => undefined));

  const handleMessage = (value: unknown) => {
    const message = messageShape.read(value);
    if (message?.place) onRead(message.place);
    else if (message?.type === 'onMissingFile') void handOver(message.file ?? '');
    else if (message) setState(message.type === 'onError' ? 'failed' : 'shown');
  };

  if (state === 'failed') return <ErrorView onRetry={onRetry} testId="document-error" />;
  return (
    <View style={styles.container}>
      <LocalPage<PdfPage>
        ref={page}
        needs={needs}
        onError={() => setState('failed')}
        // After the system has ended the page, it is loaded again at the place where the reader was.
        onLoadEnd={() => page.current?.call('open', bytes, getPlace())}
        onMessage={handleMessage}
        source={pdfPage}
        testID="pdf-document"
        title={title}
      />
      {state === 'loading' && <Loader style={styles.loader} />}
    </View>
  );
}

const styles = StyleSheet.create({
  container: { flex: 1, backgroundColor: colors.light.background },
  // Covers the page, which has a loader of its own.
  loader: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.light.background,
  },
});

import { AnnotationMode, getDocument, GlobalWorkerOptions } from 'pdfjs-dist/legacy/build/pdf.mjs';
// Needs the library that the import above has loaded.
import { EventBus, PDFLinkService, PDFViewer } from 'pdfjs-dist/legacy/web/pdf_viewer.mjs';

import type { PdfPage, PdfPageMessage } from '@/features/documents/pdfPageTypes';

import { post, receive } from '../bridge';
import { BundledData, takeFile } from './bundledData';
import { evenWidths } from './evenWidths';
import { followZoom } from './zoom';

/** `worker.ts` as one script, inserted by the build. */
declare const WORKER_SCRIPT: string;

/** Phones close a page whose canvases need too much memory. */
const MAX_CANVAS_PIXELS = 2 ** 22;

const tell = post<PdfPageMessage>;

function createViewer() {
  const container = document.createElement('div');
  container.className = 'pages';
  container.tabIndex = 0;
  container.appendChild(document.createElement('div')).className = 'pdfViewer';
  document.body.replaceChildren(container);

  const eventBus = new EventBus();
  const linkService = new PDFLinkService({ eventBus, ignoreDestinationZoom: true });
  const viewer = new PDFViewer({
    container,
    eventBus,
    linkService,
    annotationMode: AnnotationMode.ENABLE,
    maxCanvasPixels: MAX_CANVAS_PIXELS,
    removePageBorders: true,
  });
  linkService.setViewer(viewer);
  return { container, eventBus, linkService, viewer };
}

async function show(data: Uint8Array, page: number) {
  const script = new Blob([WORKER_SCRIPT], { type: 'text/javascript' });
  GlobalWorkerOptions.workerPort = new Worker(URL.createObjectURL(script));

  const pdf = await getDocument({
    data,
    isEvalSupported: false,
    BinaryDataFactory: BundledData,
    useWorkerFetch: false,
    // Loads pages only when they are close to the view, so that a long document opens as fast as a
    // short one.
    disableAutoFetch: true,
  }).promise;
  await evenWidths(pdf);

  const { container, eventBus, linkService, viewer } = createViewer();
  eventBus.on('pagesinit', () => {
    followZoom(viewer, container);
    viewer.currentPageNumber = Math.min(page, pdf.numPages);
    eventBus.on('pagechanging', () =>
      tell({ type: 'onPageChanged', page: viewer.currentPageNumber }),
    );
  });
  eventBus.on('pagerendered', () => tell({ type: 'onLoadComplete' }), { once: true });
  linkService.setDocument(pdf);
  viewer.setDocument(pdf);
  await viewer.firstPagePromise;
}

receive<PdfPage>({
  open: (bytes, page) => void show(bytes, page).catch(() => tell({ type: 'onError' })),
  takeFile,
});

import { AnnotationMode, getDocument, GlobalWorkerOptions } from 'pdfjs-dist/legacy/build/pdf.mjs';
// Needs the library that the import above has loaded.
import { EventBus, PDFLinkService, PDFViewer } from 'pdfjs-dist/legacy/web/pdf_viewer.mjs';

import type { PdfPage, PdfPageMessage } from '@/features/documents/pdfPageTypes';
import type { DocumentPlace } from '@/features/documents/types';

import { post, receive } from '../bridge';
import { BundledData, takeFile } from './bundledData';
import { evenWidths } from './evenWidths';
import { followZoom } from './zoom';

/** `worker.ts` as one script, inserted by the build. */
declare const WORKER_SCRIPT: string;

/** Phones close a page whose canvases need too much memory. */
const MAX_CANVAS_PIXELS = 2 ** 22;

/** In milliseconds. The app hears of a place once the pages have stopped for so long. */
const PAUSE = 100;

type ViewArea = { location: { pageNumber: number; top: number } };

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

async function show(data: Uint8Array, place?: DocumentPlace) {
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
    if (place) linkService.goToXY(Math.min(place.page, pdf.numPages), 0, place.top);
    let timer = 0;
    eventBus.on('updateviewarea', ({ location }: ViewArea) => {
      clearTimeout(timer);
      const { pageNumber: page, top } = location;
      timer = window.setTimeout(
        () => tell({ type: 'onPlaceChanged', place: { page, top } }),
        PAUSE,
      );
    });
  });
  eventBus.on('pagerendered', () => tell({ type: 'onLoadComplete' }), { once: true });
  linkService.setDocument(pdf);
  viewer.setDocument(pdf);
  await viewer.firstPagePromise;
}

receive<PdfPage>({
  open: (bytes, place) => void show(bytes, place).catch(() => tell({ type: 'onError' })),
  takeFile,
});

// Inside a worker the library starts by itself.
import 'pdfjs-dist/legacy/build/pdf.worker.mjs';

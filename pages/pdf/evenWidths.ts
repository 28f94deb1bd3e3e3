import type { PDFDocumentProxy, PDFPageProxy } from 'pdfjs-dist/legacy/build/pdf.mjs';

const getWidth = (page: PDFPageProxy) => page.getViewport({ scale: 1 }).width;

/**
 * The viewer has one scale for all pages, so a page in landscape would be too wide. This changes
 * the unit of length of each page, so that all are as wide as the first.
 */
export async function evenWidths(pdf: PDFDocumentProxy) {
  const getPage = pdf.getPage.bind(pdf);
  const width = getWidth(await getPage(1));
  pdf.getPage = async (number) => {
    const page = await getPage(number);
    const value = (page.userUnit * width) / getWidth(page);
    return Object.defineProperty(page, 'userUnit', { value, configurable: true });
  };
}

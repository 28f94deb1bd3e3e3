import type { PDFDocumentProxy, PDFPageProxy } from 'pdfjs-dist/legacy/build/pdf.mjs';

const getWidth = (page: PDFPageProxy) => page.getViewport({ scale: 1 }).width;

/**
 * The viewer has one scale for all pages, so a table set crosswise would reach out of the view.
 * Each page that is read gets the unit of length which makes it as wide as the first.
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

import dingbats from 'pdfjs-dist/standard_fonts/FoxitDingbats.pfb';
import symbols from 'pdfjs-dist/standard_fonts/FoxitSymbol.pfb';
import jbig2 from 'pdfjs-dist/wasm/jbig2.wasm';
import openjpeg from 'pdfjs-dist/wasm/openjpeg.wasm';

import type { PdfPage, PdfPageMessage } from '@/features/documents/pdfPageTypes';

import { post } from '../bridge';

const files = new Map([
  ['FoxitDingbats.pfb', dingbats],
  ['FoxitSymbol.pfb', symbols],
  ['jbig2.wasm', jbig2],
  ['openjpeg.wasm', openjpeg],
]);

const asked = new Map<string, Promise<Uint8Array | undefined>>();
const takers = new Map<string, (bytes?: Uint8Array) => void>();

function askApp(file: string) {
  const known = asked.get(file);
  if (known) return known;
  const answer = new Promise<Uint8Array | undefined>((resolve) => takers.set(file, resolve));
  asked.set(file, answer);
  post<PdfPageMessage>({ type: 'onMissingFile', file });
  return answer;
}

export const takeFile: PdfPage['takeFile'] = (name, bytes) => takers.get(name)?.(bytes);

/**
 * Provides the files that the library would otherwise fetch: fonts that no device has, and decoders
 * for scans. Character maps are many, and come from the app when a document asks for one.
 */
export class BundledData {
  async fetch({ kind, filename }: { kind: string; filename: string }): Promise<Uint8Array> {
    const bytes = kind === 'cMapUrl' ? await askApp(filename) : files.get(filename);
    if (!bytes) throw new Error(`The app does not bring ${filename} along.`);
    return bytes.slice();
  }
}

import dingbats from 'pdfjs-dist/standard_fonts/FoxitDingbats.pfb';
import symbols from 'pdfjs-dist/standard_fonts/FoxitSymbol.pfb';
import jbig2 from 'pdfjs-dist/wasm/jbig2.wasm';
import openjpeg from 'pdfjs-dist/wasm/openjpeg.wasm';

const files = new Map([
  ['FoxitDingbats.pfb', dingbats],
  ['FoxitSymbol.pfb', symbols],
  ['jbig2.wasm', jbig2],
  ['openjpeg.wasm', openjpeg],
]);

/**
 * Provides the files that the library would otherwise fetch: fonts that no device has, and decoders
 * for scans.
 */
export class BundledData {
  async fetch({ filename }: { filename: string }): Promise<Uint8Array> {
    const bytes = files.get(filename);
    if (!bytes) throw new Error(`The page does not bring ${filename} along.`);
    return bytes.slice();
  }
}

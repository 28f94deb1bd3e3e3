// The build of the pages hands these over as their bytes.
declare module '*.pfb' {
  const bytes: Uint8Array;
  export default bytes;
}

declare module '*.wasm' {
  const bytes: Uint8Array;
  export default bytes;
}

declare module 'pdfjs-dist/legacy/build/pdf.worker.mjs';

import { readdir, readFile, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { promisify } from 'node:util';
import { gzip } from 'node:zlib';

/** Lays a compressed copy beside each text and font of a web build. */
export async function compressFiles(folder) {
  const files = await readdir(folder, { recursive: true });
  await Promise.all(
    files
      .filter((file) => /\.(js|html|ttf)$/.test(file))
      .map(async (file) => {
        const path = join(folder, file);
        // Browsers take the smaller Brotli over HTTPS alone.
        await writeFile(`${path}.gz`, await promisify(gzip)(await readFile(path), { level: 9 }));
      }),
  );
}

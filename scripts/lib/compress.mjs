import { readdir, readFile, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { promisify } from 'node:util';
import { gzip } from 'node:zlib';

/** Writes a compressed copy of each text and font of a web build next to it. */
export async function compressFiles(folder) {
  const files = await readdir(folder, { recursive: true });
  await Promise.all(
    files
      .filter((file) => /\.(js|html|ttf)$/.test(file))
      .map(async (file) => {
        const path = join(folder, file);
        // Not Brotli, which is smaller, but which browsers accept only over HTTPS.
        await writeFile(`${path}.gz`, await promisify(gzip)(await readFile(path), { level: 9 }));
      }),
  );
}

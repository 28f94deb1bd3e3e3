import { crc32, deflateSync } from 'node:zlib';

type Color = readonly [red: number, green: number, blue: number];

function makeChunk(type: string, data: Buffer) {
  const body = Buffer.concat([Buffer.from(type, 'latin1'), data]);
  const chunk = Buffer.alloc(body.length + 8);
  chunk.writeUInt32BE(data.length, 0);
  body.copy(chunk, 4);
  chunk.writeUInt32BE(crc32(body), body.length + 4);
  return chunk;
}

/** Encodes the colours of all points as a PNG file. */
export function encodePng(width: number, height: number, colorAt: (x: number, y: number) => Color) {
  const rows = Buffer.alloc((width * 3 + 1) * height);
  let place = 0;
  for (let y = 0; y < height; y += 1) {
    // Each row begins with its filter type; 0 means none.
    place += 1;
    for (let x = 0; x < width; x += 1) {
      const [red, green, blue] = colorAt(x, y);
      rows[place] = red;
      rows[place + 1] = green;
      rows[place + 2] = blue;
      place += 3;
    }
  }
  const header = Buffer.alloc(13);
  header.writeUInt32BE(width, 0);
  header.writeUInt32BE(height, 4);
  header.set([8, 2, 0, 0, 0], 8);
  return Buffer.concat([
    Buffer.from([0x89, 0x50, 0x4e, 0x47, 0x0d, 0x0a, 0x1a, 0x0a]),
    makeChunk('IHDR', header),
    makeChunk('IDAT', deflateSync(rows, { level: 6 })),
    makeChunk('IEND', Buffer.alloc(0)),
  ]);
}

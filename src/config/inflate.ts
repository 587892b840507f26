import { gunzipSync, unzlibSync } from 'fflate';

/**
 * Unpacks a zlib or a gzip stream, and throws when it is damaged. The inflater alone reads past the checksum:
 * one wrong bit would come through as a wrong number in some table.
 */
export function inflate(stream: Uint8Array): Uint8Array {
  const isGzip = stream[0] === 0x1f && stream[1] === 0x8b;
  const bytes = isGzip ? gunzipSync(stream) : unzlibSync(stream);
  const view = new DataView(stream.buffer, stream.byteOffset, stream.length);
  const whole = isGzip
    ? crc32(bytes) === view.getUint32(stream.length - 8, true)
    : adler32(bytes) === view.getUint32(stream.length - 4);
  if (!whole) throw new Error('The packed data does not match its checksum');
  return bytes;
}

const ADLER_BASE = 65521;
/** So many bytes can be summed before the sums outgrow 31 bits. */
const ADLER_RUN = 3800;

function adler32(bytes: Uint8Array): number {
  let low = 1;
  let high = 0;
  for (let i = 0; i < bytes.length; ) {
    for (const end = Math.min(i + ADLER_RUN, bytes.length); i < end; i++) {
      low += bytes[i];
      high += low;
    }
    low %= ADLER_BASE;
    high %= ADLER_BASE;
  }
  return high * 0x10000 + low;
}

const CRC_OF_BYTE = Int32Array.from({ length: 256 }, (_, byte) => {
  let crc = byte;
  for (let bit = 0; bit < 8; bit++) crc = crc & 1 ? 0xedb88320 ^ (crc >>> 1) : crc >>> 1;
  return crc;
});

function crc32(bytes: Uint8Array): number {
  let crc = -1;
  for (let i = 0; i < bytes.length; i++) crc = CRC_OF_BYTE[(crc ^ bytes[i]) & 0xff] ^ (crc >>> 8);
  return ~crc >>> 0;
}

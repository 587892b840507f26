/**
 * Packs two function tables into little-endian 16-bit integers, 13502 samples in 27004 bytes, with
 * the arctangents starting at index 9001 and values scaled by 10000.
 */
const SCALE = 10000;

/** `cfg/all_server_math_data`: sines of 0° to 90° by 0.01°, then arctangents of 0 to 1 by 1/4500. */
export function mathTables(): Uint8Array {
  const samples: number[] = [];
  for (let i = 0; i <= 9000; i++) samples.push(Math.sin((i / 100) * (Math.PI / 180)));
  for (let i = 0; i <= 4500; i++) samples.push(Math.atan(i / 4500));
  const view = new DataView(new ArrayBuffer(samples.length * 2));
  for (const [i, sample] of samples.entries()) view.setUint16(i * 2, Math.round(sample * SCALE), true);
  return new Uint8Array(view.buffer);
}

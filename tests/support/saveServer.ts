import { mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { onTestFinished } from 'vitest';
import { HeadlessSocket } from '../../src/platform/headless/HeadlessSockets';
import { SaveFolder } from '../../stand-ins/save-server/SaveFolder';
import type { Game } from './bootGame';

/** Puts the save server at the other end of the game's sockets, with a folder that ends with the test. */
export function connectSaveServer({ host: { sockets } }: Game) {
  const folder = mkdtempSync(join(tmpdir(), 'saved-'));
  onTestFinished(() => rmSync(folder, { recursive: true }));
  const open = sockets.open.bind(sockets);
  sockets.open = (url) => {
    const [near, far] = [open(url), new HeadlessSocket(url)];
    near.send = (text) => void setTimeout(() => far.receive(text), 0);
    far.send = (text) => void setTimeout(() => near.receive(text), 0);
    new SaveFolder(folder).serve(far);
    far.accept();
    return near;
  };
  return { folder, read: (filePath: string) => JSON.parse(readFileSync(join(folder, filePath), 'utf8')) };
}

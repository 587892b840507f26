import type { Rect } from '../math/Rect';
import type { AudioClip } from './dataAssets';
import type { Texture } from './Texture';

/** What a host fills in. Each door is small, and a test can replace any one of them. */

export interface StorageDoor {
  get(key: string): string | null;
  /** May throw when there is no room. */
  set(key: string, value: string): void;
  remove(key: string): void;
  clear(): void;
}

/** What stands at a path: a document, bytes, a picture … as the loader of its kind takes it. */
export interface AssetDoor {
  /** Loads are waiting for the network to come back. */
  readonly bOffline?: boolean;
  /** Answers once, and never inside the call. */
  load(
    path: string,
    kind: string,
    answer: (error: Error | null, raw?: unknown) => void,
    progress?: (done: number, total: number) => void,
  ): void;
}

/** One sound being played. */
export interface Voice {
  readonly playing: boolean;
  readonly time: number;
  setVolume(volume: number): void;
  stop(): void;
}

export interface SoundDoor {
  play(clip: AudioClip, options: { loop: boolean; volume: number; from: number }): Voice;
}

export interface HttpCall {
  readonly method: string;
  readonly url: string;
  readonly headers: Readonly<Record<string, string>>;
  readonly body: string | null;
}

export interface HttpDoor {
  /** Answers once: a status of 0 means that no answer came, and the text says why. Returns what gives the call up. */
  send(call: HttpCall, answer: (status: number, text: string) => void): () => void;
}

/** A connection for texts, with the members of the browser's own. */
export interface Socket {
  /** 0 connecting, 1 open, 2 closing, 3 closed. */
  readonly readyState: number;
  onopen: ((event: { target: any }) => void) | null;
  onmessage: ((event: { target: any; data: any }) => void) | null;
  onclose: ((event: { target: any; code: number; reason: string }) => void) | null;
  onerror: ((event: { target: any }) => void) | null;
  send(text: string): void;
  close(code?: number, reason?: string): void;
}

export interface SocketDoor {
  /** May throw, for an address that is none. */
  open(url: string): Socket;
}

export interface TextFace {
  readonly family: string;
  readonly size: number;
  readonly bold: boolean;
  readonly italic: boolean;
}

export interface TextDoor {
  /** Width of a text on one line. */
  measure(text: string, face: TextFace): number;
  /** The shared picture that texts are drawn from, where there is one. */
  atlas?(): Texture | null;
}

/** An edit box that the player has begun to write in. */
export interface Typing {
  readonly text: string;
  readonly placeholder: string;
  /** −1: any length. */
  readonly maxLength: number;
  readonly password: boolean;
  readonly multiline: boolean;
  readonly numeric: boolean;
  /** Where it lies on the window now, from the lower left corner, and the size of its letters; all in pixels. */
  place(): { box: Readonly<Rect>; fontSize: number };
  /** The whole text, after each change by the player. */
  onChange(text: string): void;
  onReturn(): void;
  /** The player has left the box. */
  onEnd(): void;
}

/** What the player writes into. */
export interface TypingField {
  /** The program has changed the text meanwhile. */
  setText(text: string): void;
  /** Calls `onEnd` too. */
  close(): void;
}

export interface TypingDoor {
  open(typing: Typing): TypingField;
}

/** Pictures that are put together while the program runs. */
export interface CanvasDoor {
  create(width: number, height: number): unknown;
  /** Lays a picture over a part of one that was made here; y counts from the top. */
  draw(onto: unknown, picture: unknown, x: number, y: number, width: number, height: number): void;
}

export interface PictureForm {
  readonly type: 'image/jpeg' | 'image/png';
  readonly width: number;
  readonly height: number;
}

export interface Doors {
  storage: StorageDoor;
  assets: AssetDoor;
  sound: SoundDoor;
  http: HttpDoor;
  sockets: SocketDoor;
  text: TextDoor;
  typing: TypingDoor;
  /** None where nothing is drawn. */
  canvas: CanvasDoor | null;
  /** The pixels of a texture as a data address, at the best quality, its first row on top. */
  encodePicture(texture: Texture, form: PictureForm): string;
}

function closed(): never {
  throw new Error('No host has been started');
}

/** The doors of the running host. */
export const doors: Doors = {
  storage: { get: () => null, set: closed, remove: closed, clear: closed },
  assets: { load: closed },
  sound: { play: closed },
  http: { send: closed },
  sockets: { open: closed },
  text: { measure: (text, face) => roughWidth(text) * face.size },
  typing: { open: closed },
  canvas: null,
  encodePicture: closed,
};

/** In widths of the font size: wide signs take one, all others half of one. */
export function roughWidth(text: string): number {
  let width = 0;
  for (const sign of text) width += sign > '\u2e7f' ? 1 : 0.5;
  return width;
}

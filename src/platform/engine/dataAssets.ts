import { Asset } from './Asset';

/** A loaded document. */
export class JsonAsset extends Asset {
  constructor(public json: any) {
    super();
  }
}

export class TextAsset extends Asset {
  constructor(public text: string) {
    super();
  }
}

export class BinaryAsset extends Asset {
  constructor(public bytes: Uint8Array) {
    super();
  }
}

/** What the sound door plays. */
export class AudioClip extends Asset {
  constructor(
    /** In seconds. */
    public duration: number,
    /** The decoded sound, as the host holds it. */
    public source: unknown = null,
  ) {
    super();
  }
}

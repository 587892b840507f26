/** The packed content: what is known of each asset, by its path. */
export type Manifest = Readonly<Record<string, ManifestEntry>>;

export interface ManifestEntry {
  /**
   * Completes the path to the name of its file. It holds a hash of what is in the file, so that a browser may
   * keep the file for ever.
   */
  file: string;
  /** The size of a drawing, in design units. It is drawn as finely as the window shows it. */
  size?: readonly [width: number, height: number];
  /**
   * Pictures that lie on this one, by the rest of their paths: left, top, width and height, then the edges that a
   * stretched picture keeps, if it has any.
   */
  parts?: Readonly<Record<string, readonly number[]>>;
}

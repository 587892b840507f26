/** What the packed content says of a path. */
export interface ManifestEntry {
  /** From the manifest on. */
  file: string;
  /** Of a drawing, in design units; it is made as fine as the window shows it. */
  size?: [width: number, height: number];
  /** The part of the picture that the path means. */
  rect?: [x: number, y: number, width: number, height: number];
  insets?: [left: number, top: number, right: number, bottom: number];
}

export interface Manifest {
  assets: Readonly<Record<string, ManifestEntry>>;
}

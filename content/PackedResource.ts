/** One resource in the form in which it is loaded, by its path. */
export interface PackedResource {
  path: string;
  /** Documents of all kinds are "json", "prefab" or "skeleton"; a drawing is an SVG text. */
  kind: 'binary' | 'text' | 'json' | 'prefab' | 'skeleton' | 'sound' | 'drawing';
  data: any;
  /** The size of a drawing, in design units. */
  size?: readonly [width: number, height: number];
  /** Pictures that are parts of a drawing: path → place on it. */
  parts?: Readonly<Record<string, PicturePart>>;
}

export interface PicturePart {
  rect: readonly [x: number, y: number, width: number, height: number];
  /** Edges that a stretched picture keeps: left, top, right, bottom. */
  insets?: readonly [number, number, number, number];
}

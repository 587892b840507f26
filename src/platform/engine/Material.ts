import { Asset } from './Asset';

/** A material with this in its name lays the skeleton's colour over it, and black lays none. */
const OUTER_GLOW = /spine2dOuterGlow/;

/** How a renderer draws, by named settings. The host knows some of them; all are stored. */
export class Material extends Asset {
  /** Counts the changes. */
  version = 0;
  readonly properties = new Map<string, unknown>();

  constructor(name = '') {
    super();
    this.name = name;
  }

  get isOverlay(): boolean {
    return OUTER_GLOW.test(this.name) || OUTER_GLOW.test(this.path);
  }

  setProperty(name: string, value: unknown): void {
    if (this.properties.get(name) === value) return;
    this.properties.set(name, value);
    this.version++;
  }
  getProperty<T = unknown>(name: string): T | undefined {
    return this.properties.get(name) as T | undefined;
  }

  /** Takes the state and the name of another one. */
  copy(source: Material): this {
    this.name = source.name;
    this.path = source.path;
    this.properties.clear();
    for (const [name, value] of source.properties) this.properties.set(name, value);
    this.version++;
    return this;
  }
  clone(): Material {
    return new Material().copy(this);
  }
}

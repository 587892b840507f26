import { Color } from '../math/Color';
import type { ChildForm } from './PackageForm';

export type Blocks = Readonly<Record<number, readonly unknown[]>>;

/** Reads the settings of one object in the order in which its control asks for them. A missing value reads as its empty form. */
export class BlockReader {
  /** Version of the package data. */
  readonly version = 2;
  private values: readonly unknown[] = [];
  private next = 0;

  constructor(
    private readonly blocks: Blocks,
    readonly form: ChildForm = {},
  ) {}

  /** Goes to the start of a block; false when the object has none of that number. */
  seek(block: number): boolean {
    const values = this.blocks[block];
    this.values = values ?? [];
    this.next = 0;
    return values !== undefined;
  }
  byte(): number {
    return Number(this.take() ?? 0);
  }
  bool(): boolean {
    return Boolean(this.take());
  }
  int16(): number {
    return Number(this.take() ?? 0);
  }
  int32(): number {
    return Number(this.take() ?? 0);
  }
  float(): number {
    return Number(this.take() ?? 0);
  }
  string(): string | undefined {
    const value = this.take();
    return value === undefined || value === null ? undefined : String(value);
  }
  /** A colour that belongs to the package: copy it, never change it. */
  color(): Readonly<Color> {
    const value = this.take();
    return value instanceof Color ? value : Color.fromHex(String(value ?? ''));
  }
  /** Passes over so many values. */
  skip(count: number): void {
    this.next += count;
  }

  private take(): unknown {
    return this.values[this.next++];
  }
}

export type ClassOf<T> = new (...args: any[]) => T;

/** Classes by the keys under which tables, rooms and records name them. */
export class ClassRegistry<T> {
  private readonly classes = new Map<string, ClassOf<T>>();

  get size(): number {
    return this.classes.size;
  }

  /** Replaces an earlier class of the key. */
  register(key: string, type: ClassOf<T>): void {
    this.classes.set(key, type);
  }

  has(key: string): boolean {
    return this.classes.has(key);
  }

  /** The class, or nothing with a log: the key came from a table that the program does not know yet. */
  find(key: string): ClassOf<T> | undefined {
    const type = this.classes.get(key);
    if (!type) console.error('未注册的actor类', key);
    return type;
  }

  create(key: string, ...args: unknown[]): T | undefined {
    const type = this.find(key);
    return type && new type(...args);
  }
}

/** The blackboard that all nodes of one tree share. */
export class Database {
  datas = new Map<string, unknown>();

  getData<T = unknown>(key: string): T | undefined {
    return this.datas.get(key) as T | undefined;
  }

  setData(key: string, value: unknown): void {
    this.datas.set(key, value);
  }

  clean(): void {
    this.datas = new Map();
  }
}

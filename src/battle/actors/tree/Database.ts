/** The blackboard that all nodes of one tree share. */
export class Database {
  datas = new Map<string, any>();

  getData<T = any>(key: string): T | undefined {
    return this.datas.get(key);
  }

  setData(key: string, value: unknown): void {
    this.datas.set(key, value);
  }

  clean(): void {
    this.datas = new Map();
  }
}

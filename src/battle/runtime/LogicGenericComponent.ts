import { type ComponentRecord, LogicComponentBase } from './LogicComponentBase';

/** Stands for every component without a logic class: it only keeps what its record says. */
export class LogicGenericComponent extends LogicComponentBase {
  private readonly properties: Record<string, any> = {};

  override getClassName(): string {
    return this.rawType;
  }

  override initializeFromJSON(record: ComponentRecord | null | undefined): void {
    for (const name in record) {
      if (name !== 'node' && name !== '_enabled') this.properties[name] = record[name];
    }
  }

  getProperty(name: string): any {
    return this.properties[name];
  }

  setProperty(name: string, value: any): void {
    this.properties[name] = value;
  }

  getProperties(): Record<string, any> {
    return { ...this.properties };
  }
}

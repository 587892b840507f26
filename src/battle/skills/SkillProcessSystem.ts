import { ClassRegistry } from '../runtime/ClassRegistry';
import type { SkillBase } from './SkillBase';

/** Goes on after the cast that it belongs to, and acts only when somebody updates it. */
export interface SkillProcess {
  /** The skill that made it; it leaves the registry with it. */
  skill?: SkillBase;
}

/** The processes of one battle, by name in the order of their making. */
export class SkillProcessSystem {
  static readonly registedSkillProcessClass = new ClassRegistry<SkillProcess>();
  static registerSkillProcessClass(name: string, type: new (...args: any[]) => SkillProcess): void {
    SkillProcessSystem.registedSkillProcessClass.register(name, type);
  }

  readonly createdSkillProcessClass = new Map<string, SkillProcess[]>();

  createSkillProcessClass<T extends SkillProcess>(name: string, ...args: unknown[]): T | undefined {
    const process = SkillProcessSystem.registedSkillProcessClass.create(name, ...args);
    if (!process) return undefined;
    const made = this.createdSkillProcessClass.get(name);
    if (made) made.push(process);
    else this.createdSkillProcessClass.set(name, [process]);
    return process as T;
  }
  getSkillProcesses<T extends SkillProcess>(name: string): readonly T[] {
    return (this.createdSkillProcessClass.get(name) ?? []) as T[];
  }
  clearSkillProcesses(name: string): void {
    this.createdSkillProcessClass.delete(name);
  }
  clearAllSkillProcesses(): void {
    this.createdSkillProcessClass.clear();
  }
  removeProcessesOf(skill: SkillBase): void {
    for (const [name, made] of this.createdSkillProcessClass) {
      if (!made.some((process) => process.skill === skill)) continue;
      this.createdSkillProcessClass.set(
        name,
        made.filter((process) => process.skill !== skill),
      );
    }
  }
}

import type { SkillBase } from './SkillBase';

type Value = number | string | boolean;

export interface DeclaredParam {
  name: string | symbol;
  index: number;
  read: (text: string | undefined) => Value;
}

/**
 * Declares a field that is read from the entry's parameters whenever they are set:
 *
 *     @param(0) freezeProb = 0;
 *     @param(1) buffEntryId = '';
 *     @param(2) bOnce = false;
 *
 * The first value says how: as a number, as a text, as a flag that only "1" sets. It also stands for a
 * number or text that is missing. `parse` reads a number otherwise, mostly `Number.parseFloat`.
 */
export function param(index: number, parse: (text: string) => number = Number) {
  return <T extends Value>(_: undefined, { name }: ClassFieldDecoratorContext<SkillBase, T>) =>
    function (this: SkillBase, missing: T): T {
      this.declaredParams.push({ name, index, read: readerOf(missing, parse) });
      return missing;
    };
}

function readerOf(missing: Value, parse: (text: string) => number): DeclaredParam['read'] {
  if (typeof missing === 'boolean') return (text) => text === '1';
  if (typeof missing === 'string') return (text) => text ?? missing;
  return (text) => {
    const value = text === undefined ? Number.NaN : parse(text);
    return Number.isNaN(value) ? missing : value;
  };
}

/**
 * The battle core uses nothing that differs from run to run or from engine to engine, neither by itself nor through
 * a helper. A use that never touches a result is named in a comment on its line or the line above: `border: Date.now`.
 */
import { inside, isBattleCore, membersTaken, unwrapped, walk } from './modules.mjs';

/** Every engine gives the same digits for these, and for no other member of `Math`. */
const EXACT = /^(abs|ceil|clz32|floor|fround|imul|max|min|round|sign|sqrt|trunc|[A-Z][A-Z\d_]*)$/;
const CLOCKS = new Set(['Date', 'performance', 'setTimeout', 'setInterval', 'globalThis', 'Intl', 'crypto']);
/** The verifier has none of them. */
const CLIENT_MANAGER = /^(mgr\w+|\w+Manager|ServerProxy|SdkBridge\w+)$/;
/** These modules lie in the core and serve presentation and managers too, so their callers are judged. */
const TOOLBOXES = new Set([
  'battle/runtime/QVMath.ts',
  'battle/runtime/CTools_server.ts',
  'battle/collision/CirecleUniformSampler.ts',
]);
/** Without types, a method of their objects is known by its name alone. */
const hasKnownMethods = inside('platform/math/', 'battle/runtime/QVMath.ts');

const isJudged = (file) => isBattleCore(file) && !TOOLBOXES.has(file);

export function* borderFaults(modules) {
  const border = new Border(modules);
  for (const module of modules.values()) {
    if (!isJudged(module.file)) continue;
    for (const { word, cause, line } of border.slipsIn(module, module.program))
      yield `${module.file}:${line} is of the battle core and uses ${word}${cause ? ` (${cause})` : ''}`;
    for (const { word, line, bUsed } of border.scopeOf(module).exceptions)
      if (!bUsed) yield `${module.file}:${line} excepts ${word}, which neither this line nor the next uses`;
  }
}

class Border {
  #scopes = new Map();
  /** Code of a helper → the first thing in it that the core may not use. */
  #causes = new Map();
  /** Name of a method → why the core may not call it. */
  #methods = new Map([['localeCompare', 'it depends on the locale']]);

  constructor(modules) {
    this.modules = modules;
    for (const module of modules.values()) {
      if (!hasKnownMethods(module.file)) continue;
      for (const node of this.scopeOf(module).declared.values()) {
        for (const member of node.type === 'ClassDeclaration' ? node.body.body : []) {
          const cause = member.kind === 'method' && !member.static && this.#causeIn(module, member);
          if (cause) this.#methods.set(member.key.name, cause);
        }
      }
    }
  }

  scopeOf(module) {
    if (!this.#scopes.has(module)) this.#scopes.set(module, readScope(module));
    return this.#scopes.get(module);
  }

  slipsIn(module, code) {
    const { exceptions } = this.scopeOf(module);
    const slips = [];
    walk(code, (node, parent) => {
      for (const [word, cause] of this.#usesOf(module, node, parent)) {
        const line = module.lineAt(node.callee?.property?.start ?? node.start);
        const exception = exceptions.find((one) => one.word === word && [0, 1].includes(line - one.line));
        if (exception) exception.bUsed = true;
        else slips.push({ word, cause, line });
      }
    });
    return slips;
  }

  *#usesOf(module, node, parent) {
    if (node.operator === '**' || node.operator === '**=') yield ['**'];
    const method = node.arguments?.length && node.callee?.property?.name;
    if (this.#methods.has(method)) yield [`.${method}`, this.#methods.get(method)];
    if (node.type !== 'Identifier' || !parent || parent.id === node || /^Import/.test(parent.type)) return;
    const { name } = node;
    const binding = this.#bindingOf(module, name);
    const members = membersTaken(node, parent);
    for (const member of members ?? [undefined]) {
      const word = member === undefined ? name : `${name}.${member}`;
      if (CLOCKS.has(name) || (name === 'Math' && !EXACT.test(member ?? ''))) yield [word];
      else if (binding?.module.file === 'core/links.ts') {
        if (member === undefined || CLIENT_MANAGER.test(member)) yield [word];
      } else if (binding && !isJudged(binding.module.file)) {
        const cause = this.#causeOfMember(binding, member);
        if (cause) yield [word, cause];
      }
    }
  }

  /** Where a name of the module is declared. One that stands for a whole module has no node. */
  #bindingOf(module, name) {
    const { declared, imported, passedOn } = this.scopeOf(module);
    if (declared.has(name)) return { module, node: declared.get(name) };
    for (const source of imported.has(name) ? [imported.get(name)] : passedOn) {
      const target = this.modules.get(source.file);
      const found =
        target && (source.name === '*' ? { module: target } : this.#bindingOf(target, source.name ?? name));
      if (found) return found;
    }
    return undefined;
  }

  #causeOfMember({ module, node }, name) {
    if (!node) {
      const binding = name === undefined ? { module, node: module.program } : this.#bindingOf(module, name);
      return binding && this.#causeOfMember(binding);
    }
    let parts = [node];
    if (node.type === 'ClassDeclaration') {
      parts = node.body.body.filter((member) =>
        name === undefined
          ? !member.static && !(member.kind === 'method' && hasKnownMethods(module.file))
          : member.static && member.key?.name === name,
      );
    } else if (node.type === 'ObjectExpression' && name !== undefined) {
      parts = node.properties.filter(({ key }) => !key || key.name === name);
    }
    return parts.map((part) => this.#causeIn(module, part)).find(Boolean);
  }

  #causeIn(module, code) {
    if (!this.#causes.has(code)) {
      this.#causes.set(code, undefined);
      const [slip] = this.slipsIn(module, { type: 'Helper', code });
      this.#causes.set(code, slip && (slip.cause ?? `${slip.word} in ${module.file}:${slip.line}`));
    }
    return this.#causes.get(code);
  }
}

/** The names at the top of a module, and its exceptions. */
function readScope({ program, comments, resolve, lineAt }) {
  const scope = { declared: new Map(), imported: new Map(), passedOn: [], exceptions: [] };
  for (const statement of program.body) {
    const node = statement.declaration ?? statement;
    if (/^(Function|Class)Declaration$/.test(node.type)) scope.declared.set(node.id.name, node);
    for (const { id, init } of node.declarations ?? [])
      if (id.name && init) scope.declared.set(id.name, unwrapped(init));
    const file = statement.source && resolve(statement.source.value);
    if (statement.type === 'ExportAllDeclaration') scope.passedOn.push({ file });
    for (const { local, imported, exported } of file ? (statement.specifiers ?? []) : [])
      scope.imported.set((exported ?? local).name, {
        file,
        name: exported ? local.name : (imported?.name ?? '*'),
      });
  }
  for (const { value, end } of comments) {
    for (const [, word] of value.matchAll(/border: (\*\*|[\w.]*\w)/g))
      scope.exceptions.push({ word, line: lineAt(end) });
  }
  return scope;
}

import { readdirSync, readFileSync } from 'node:fs';
import { join, posix } from 'node:path';
import { parseSync } from 'vite';
import { LAYERS } from '../layers.mjs';

export const inside =
  (...folders) =>
  (file) =>
    folders.some((folder) => file.startsWith(folder));

export function layerOf(file) {
  let best = '';
  for (const name of Object.keys(LAYERS)) {
    if ((file === name || (name.endsWith('/') && file.startsWith(name))) && name.length > best.length)
      best = name;
  }
  return best ? LAYERS[best] : 3;
}

export const isBattleView = inside('battle/view/', 'battle/screen/', 'battle/stage/');
export const isBattleCore = (file) =>
  file.startsWith('battle/') && !isBattleView(file) && layerOf(file) !== 4;

/**
 * The game's modules by their path below the folder, each parsed. `imports` are the modules that it loads at
 * run time, `named` also those from which it takes only types.
 */
export function readModules(folder) {
  const files = readdirSync(folder, { recursive: true })
    .map((name) => String(name).replaceAll('\\', '/'))
    .filter((name) => /(?<!\.test|\.d)\.ts$/.test(name));
  const known = new Set(files);
  return new Map(
    files.map((file) => {
      const text = readFileSync(join(folder, file), 'utf8');
      const { program, comments } = parseSync(file, text);
      const resolve = (path) => {
        if (!path.startsWith('.')) return path;
        const target = posix.join(posix.dirname(file), path);
        return [`${target}.ts`, `${target}/index.ts`].find((name) => known.has(name)) ?? target;
      };
      const imports = [];
      // `walk` leaves out types, and with them an `import('…')` that stands for one.
      const named = [...text.matchAll(/\bimport\('(.+?)'\)/g)].map(([, path]) => resolve(path));
      walk(program, (node) => {
        let targets = [];
        if (typeof node.source?.value === 'string') targets = [resolve(node.source.value)];
        if (node.callee?.object?.type === 'MetaProperty' && node.callee.property.name === 'glob')
          targets = globbed(file, node.arguments[0], files);
        named.push(...targets);
        if (!isTypeOnly(node)) imports.push(...targets);
      });
      const lineAt = (offset) => text.slice(0, offset).split('\n').length;
      return [file, { file, text, program, comments, imports, named, resolve, lineAt }];
    }),
  );
}

/** Every module that the entry loads, with the one through which it comes. */
export function loadedBy(modules, entry) {
  const loaded = new Map([[entry, '']]);
  for (const [file] of loaded) {
    for (const target of modules.get(file)?.imports ?? []) {
      if (modules.has(target) && !loaded.has(target)) loaded.set(target, file);
    }
  }
  return loaded;
}

const TYPE_KEYS = new Set(['typeAnnotation', 'typeArguments', 'typeParameters', 'returnType', 'implements']);
const WRAPPERS = new Set([
  'TSAsExpression',
  'TSSatisfiesExpression',
  'TSNonNullExpression',
  'ParenthesizedExpression',
]);

/** Visits what is there at run time. Casts and brackets are not visited, and are nobody's parent. */
export function walk(node, visit, parent) {
  if (node.type === 'TSInterfaceDeclaration' || node.type === 'TSTypeAliasDeclaration') return;
  const bWrapper = WRAPPERS.has(node.type);
  if (!bWrapper) visit(node, parent);
  for (const key in node) {
    const value = node[key];
    if (typeof value !== 'object' || TYPE_KEYS.has(key)) continue;
    if ((key === 'key' || key === 'property') && !node.computed) continue;
    for (const child of Array.isArray(value) ? value : [value]) {
      if (child?.type) walk(child, visit, bWrapper ? parent : node);
    }
  }
}

export const unwrapped = (node) => (WRAPPERS.has(node?.type) ? unwrapped(node.expression) : node);

/**
 * The members that are taken from an object where it is named, by a dot, a quoted key or a pattern.
 * None where that cannot be told, as when the object is handed on.
 */
export function membersTaken(node, parent) {
  const nameOf = (key, bComputed) => (bComputed ? key.value : (key?.name ?? key?.value));
  let names = [undefined];
  if (parent.type === 'MemberExpression' && unwrapped(parent.object) === node)
    names = [nameOf(parent.property, parent.computed)];
  if (
    parent.type === 'VariableDeclarator' &&
    parent.id.type === 'ObjectPattern' &&
    unwrapped(parent.init) === node
  )
    names = parent.id.properties.map(({ key, computed }) => nameOf(key, computed));
  return names.includes(undefined) ? undefined : names;
}

function isTypeOnly({ importKind, exportKind, specifiers }) {
  if ((importKind ?? exportKind) === 'type') return true;
  return specifiers?.length > 0 && specifiers.every(isTypeOnly);
}

/** The files that an `import.meta.glob` brings in. */
function globbed(file, argument, files) {
  const patterns = (argument.elements ?? [argument]).map(({ value, quasis }) => {
    const [, not, glob] = /^(!?)(.*)$/.exec(value ?? quasis[0].value.cooked);
    const path = glob.startsWith('.') ? posix.join(posix.dirname(file), glob) : glob.replace(/^\/src\//, '');
    return { not, pattern: patternOf(path) };
  });
  return files.filter((name) => {
    const matching = patterns.filter(({ pattern }) => pattern.test(name));
    return name !== file && matching.length > 0 && !matching.some(({ not }) => not);
  });
}

const GLOB_PARTS = {
  '**/': '(?:.*/)?',
  '**': '.*',
  '*': '[^/]*',
  '?': '[^/]',
  '.': '\\.',
  '{': '(?:',
  ',': '|',
  '}': ')',
};

function patternOf(glob) {
  return new RegExp(`^${glob.replace(/\*\*\/|\*\*|[*?.{,}]/g, (part) => GLOB_PARTS[part])}$`);
}

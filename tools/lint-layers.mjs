/**
 * The borders that the code keeps: which layer may import which, what the battle core may know,
 * and who may know the browser. `import type` is free everywhere.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { dirname, join, posix, relative } from 'node:path';
import { fileURLToPath } from 'node:url';
import { LAYERS } from './layers.mjs';

const root = fileURLToPath(new URL('..', import.meta.url));
const src = join(root, 'src');
const faults = [];

const files = walk(src).filter((file) => !file.endsWith('.test.ts'));
const known = new Set(files);
const imports = new Map(files.map((file) => [file, importsOf(file)]));

function walk(folder) {
  return readdirSync(folder, { recursive: true })
    .map((name) => String(name).replaceAll('\\', '/'))
    .filter((name) => name.endsWith('.ts'));
}

function read(file) {
  return readFileSync(join(src, file), 'utf8').replace(/\/\*[\s\S]*?\*\/|(^|\s)\/\/.*$/gm, '$1');
}

/** Modules that are there at run time: type-only imports are left out. */
function importsOf(file) {
  const found = [];
  const pattern = /(?:^|\n)\s*(?:import|export)\s+(?!type\b)([^'";]*?\bfrom\s*)?['"]([^'"]+)['"]/g;
  for (const [, names = '', path] of read(file).matchAll(pattern)) {
    const onlyTypes =
      /^\{[^}]*\}\s*from\s*$/.test(names) &&
      !names
        .replace(/^\{|\}\s*from\s*$/g, '')
        .split(',')
        .some((name) => name.trim() && !name.trim().startsWith('type '));
    if (onlyTypes) continue;
    if (!path.startsWith('.')) {
      found.push(path);
      continue;
    }
    const target = relative(src, join(src, dirname(file), path)).replaceAll('\\', '/');
    found.push([`${target}.ts`, `${target}/index.ts`, target].find((name) => known.has(name)) ?? target);
  }
  return [...found, ...globbedBy(file)];
}

/** The files that the `import.meta.glob` calls of a module bring in. */
function globbedBy(file) {
  const text = readFileSync(join(src, file), 'utf8');
  return [...text.matchAll(/import\.meta\.glob\b[^(`]*\(\s*(\[[^\]]*\]|'[^']*')/g)].flatMap(([, list]) => {
    const patterns = [...list.matchAll(/'(!?)([^']+)'/g)].map(([, not, glob]) => ({
      not,
      pattern: patternOf(glob.startsWith('**') ? glob : posix.join(posix.dirname(file), glob)),
    }));
    return files.filter((name) => {
      const matching = patterns.filter(({ pattern }) => pattern.test(name));
      return name !== file && matching.length > 0 && !matching.some(({ not }) => not);
    });
  });
}

function patternOf(glob) {
  const parts = { '**/': '(?:.*/)?', '**': '.*', '*': '[^/]*', '.': '\\.' };
  return new RegExp(`^${glob.replace(/\*\*\/|\*\*|[*.]/g, (part) => parts[part])}$`);
}

function layerOf(file) {
  let best = '';
  for (const name of Object.keys(LAYERS)) {
    if ((file === name || (name.endsWith('/') && file.startsWith(name))) && name.length > best.length)
      best = name;
  }
  return best ? LAYERS[best] : 3;
}

const inside =
  (...folders) =>
  (file) =>
    folders.some((folder) => file.startsWith(folder));

const isBattleView = inside('battle/view/', 'battle/screen/', 'battle/stage/');
const isBattleCore = (file) => file.startsWith('battle/') && !isBattleView(file) && layerOf(file) !== 4;
const CLOCK_OR_CHANCE =
  /\bMath\.random\b|\bnew Date\b|\bDate\.now\b|\bset(?:Timeout|Interval)\b|\bperformance\.now\b/g;
/** JavaScript engines differ in the last digit of these. */
const ENGINE_DEPENDENT =
  /\bMath\.(?:a?(?:sin|cos|tan)h?|atan2|pow|exp\w*|log\w*|hypot|cbrt)\b|\*\*|\.rotate\((?!\))/g;
/** The verifier has none of them. */
const CLIENT_MANAGER = /\blinks\.(?:mgr\w+|\w+Manager|ServerProxy|SdkBridge\w+)\b/g;
const PAGE =
  /(?<![.\w])(?:document|window)\.(?:add|body|create|get|inner|location|query)|(?<![.\w])(?:HTML\w*Element\b|localStorage[.[])/;
const isBrowserHost = inside('platform/browser/');
const CORE_MAY_IMPORT = (file) =>
  isBattleCore(file) ||
  inside('config/', 'platform/math/')(file) ||
  (layerOf(file) <= 2 && !inside('platform/', 'ui/', 'net/', 'login/')(file));

for (const [file, targets] of imports) {
  const layer = layerOf(file);
  for (const target of targets) {
    const ours = known.has(target);
    if (!ours && /^pixi/.test(target) && !isBrowserHost(file))
      faults.push(`${file}: only the browser host knows ${target}`);
    if (!ours) continue;
    const other = layerOf(target);
    if (other > layer && layer <= 2)
      faults.push(`${file} (layer ${layer}) imports ${target} (layer ${other})`);
    if (other === 4 && layer !== 4) faults.push(`${file} imports ${target}, which only layer 4 may`);
    if (isBrowserHost(target) && !isBrowserHost(file) && layer !== 4)
      faults.push(`${file} imports the browser host`);
    if (isBattleCore(file) && !CORE_MAY_IMPORT(target))
      faults.push(`${file} is of the battle core and imports ${target}`);
  }
  if (isBattleCore(file)) {
    const text = read(file);
    const rules = [
      CLOCK_OR_CHANCE,
      CLIENT_MANAGER,
      ...(file.endsWith('/QVMath.ts') ? [] : [ENGINE_DEPENDENT]),
    ];
    for (const [word] of rules.flatMap((rule) => [...text.matchAll(rule)])) {
      if (!ALLOWED(file, word)) faults.push(`${file} is of the battle core and uses ${word}`);
    }
  }
  if (!isBrowserHost(file) && layer !== 4 && PAGE.test(read(file))) faults.push(`${file} knows the page`);
}

/** Platform draws and clocks that never touch a result; each is named where it stands. */
function ALLOWED(file, word) {
  return readFileSync(join(src, file), 'utf8').includes(`border: ${word}`);
}

/** A module of the client in the verifier would bring its screens along. */
const CLIENT_ONLY = (file) =>
  isBattleView(file) ||
  (inside('platform/', 'ui/', 'net/', 'login/')(file) && !inside('platform/math/')(file));
const VERIFIER = 'entries/verifier.ts';
const loadedBy = new Map([[VERIFIER, '']]);
for (const [file] of loadedBy) {
  for (const target of imports.get(file) ?? []) {
    if (known.has(target) && !loadedBy.has(target)) loadedBy.set(target, file);
  }
  if (CLIENT_ONLY(file)) faults.push(`the verifier loads ${file}, through ${loadedBy.get(file)}`);
}

for (const circle of circles((file) => layerOf(file) <= 2))
  faults.push(`circle of low modules: ${circle.join(' -> ')}`);

function circles(wanted) {
  const state = new Map();
  const found = [];
  const visit = (file, path) => {
    state.set(file, 1);
    for (const target of imports.get(file) ?? []) {
      if (!known.has(target) || !wanted(target)) continue;
      if (state.get(target) === 1) found.push([...path.slice(path.indexOf(target)), target]);
      else if (!state.has(target)) visit(target, [...path, target]);
    }
    state.set(file, 2);
  };
  for (const file of files.filter(wanted)) if (!state.has(file)) visit(file, [file]);
  return found;
}

if (faults.length) {
  console.error(faults.join('\n'));
  process.exit(1);
}
console.log(`${files.length} modules keep the borders`);

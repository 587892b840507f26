/** Which layer may import which, and who may know the browser. An `import type` counts in platform, config and core only. */
import { inside, isBattleCore, isBattleView, layerOf, loadedBy } from './modules.mjs';

const PAGE =
  /(?<![.\w])(?:document|window)\.(?:add|body|create|get|inner|location|query)|(?<![.\w])(?:HTML\w*Element\b|localStorage[.[])/;
const isBrowserHost = inside('platform/browser/');
/** What every feature stands on. It names none of them, not even a type; `net/` is its way to the server. */
const isGround = inside('platform/', 'config/', 'core/');
const coreMayImport = (file) =>
  isBattleCore(file) ||
  inside('config/', 'platform/math/')(file) ||
  (layerOf(file) <= 2 && !inside('platform/', 'ui/', 'net/', 'login/')(file));
/** A module of the client in the verifier would bring its screens along. */
const isClientOnly = (file) =>
  isBattleView(file) ||
  (inside('platform/', 'ui/', 'net/', 'login/')(file) && !inside('platform/math/')(file));

export function* importFaults(modules) {
  for (const { file, imports, named, text, comments } of modules.values()) {
    const layer = layerOf(file);
    for (const target of isGround(file) ? named : []) {
      if (modules.has(target) && !isGround(target) && !target.startsWith('net/'))
        yield `${file} names ${target}: platform, config and core know no feature`;
    }
    for (const target of imports) {
      if (/^pixi/.test(target) && !isBrowserHost(file))
        yield `${file}: only the browser host knows ${target}`;
      if (!modules.has(target)) continue;
      const other = layerOf(target);
      if (other > layer && layer <= 2) yield `${file} (layer ${layer}) imports ${target} (layer ${other})`;
      if (other === 4 && layer !== 4) yield `${file} imports ${target}, which only layer 4 may`;
      if (isBrowserHost(target) && !isBrowserHost(file) && layer !== 4)
        yield `${file} imports the browser host`;
      if (isBattleCore(file) && !coreMayImport(target))
        yield `${file} is of the battle core and imports ${target}`;
    }
    const code = comments.reduceRight((rest, { start, end }) => rest.slice(0, start) + rest.slice(end), text);
    if (!isBrowserHost(file) && layer !== 4 && PAGE.test(code)) yield `${file} knows the page`;
  }
  for (const [file, through] of loadedBy(modules, 'entries/verifier.ts')) {
    // What such a module loads in turn would only bury the cause.
    if (isClientOnly(file) && !isClientOnly(through)) yield `the verifier loads ${file}, through ${through}`;
  }
  for (const circle of circles(modules, (file) => layerOf(file) <= 2))
    yield `circle of low modules: ${circle.join(' -> ')}`;
}

function circles(modules, wanted) {
  const state = new Map();
  const found = [];
  const visit = (file, path) => {
    state.set(file, 1);
    for (const target of modules.get(file).imports) {
      if (!modules.has(target) || !wanted(target)) continue;
      if (state.get(target) === 1) found.push([...path.slice(path.indexOf(target)), target]);
      else if (!state.has(target)) visit(target, [...path, target]);
    }
    state.set(file, 2);
  };
  for (const file of modules.keys()) if (wanted(file) && !state.has(file)) visit(file, [file]);
  return found;
}

/** Who may read `links`, and that every link whose class exists is filled. */
import { inside, isBattleCore, layerOf, loadedBy, membersTaken, unwrapped, walk } from './modules.mjs';

/** A base that imported a manager would sooner or later load its own subclasses before itself. */
const BASES_OF_MANAGERS = ['activities/sprint/SprintManager.ts'];

const mayReadAll = (file) =>
  layerOf(file) <= 2 ||
  BASES_OF_MANAGERS.includes(file) ||
  isBattleCore(file) ||
  inside('net/', 'ui/', 'battle/view/avatars/', 'battle/view/colliders/')(file);

export function* linkFaults(modules) {
  /** The places of the record as they are declared, those of the battle's classes apart. */
  const places = { Links: [], FieldClasses: [] };
  /** Name → the module that exports it, and the one that fills its link. */
  const exporters = new Map();
  const fillers = new Map();
  const readings = [];
  for (const { file, program, text } of modules.values()) {
    for (const { type, body, declaration } of program.body) {
      for (const declared of type === 'TSModuleDeclaration' ? body.body : [declaration])
        places[declared?.id?.name]?.push(...declared.body.body);
      if (declaration?.type === 'ClassDeclaration') exporters.set(declaration.id.name, file);
      for (const { id } of declaration?.declarations ?? []) exporters.set(id.name, file);
    }
    if (!text.includes('links')) continue;
    const isLinks = (node) => node?.type === 'Identifier' && node.name === 'links';
    const filled = new Set();
    walk(program, (node, parent) => {
      if (node.type === 'AssignmentExpression' && isLinks(unwrapped(node.left.object))) {
        fillers.set(node.left.property.name, file);
        filled.add(node.left);
      }
      if (!isLinks(node) || filled.has(parent)) return;
      for (const name of membersTaken(node, parent) ?? []) readings.push({ file, name });
    });
  }

  const loaded = loadedBy(modules, 'entries/client.ts');
  for (const { key, optional } of [...places.Links, ...places.FieldClasses]) {
    const filler = fillers.get(key.name);
    if (filler && !loaded.has(filler))
      yield `${filler} fills links.${key.name}, but the client never loads it`;
    if (!filler && (!optional || exporters.has(key.name)))
      yield `${exporters.get(key.name) ?? 'core/links.ts'}: nothing fills links.${key.name}`;
  }
  const names = new Set(places.Links.map(({ key }) => key.name));
  for (const { file, name } of readings) {
    const filler = fillers.get(name);
    if (names.has(name) && filler && layerOf(filler) < 4 && !mayReadAll(file))
      yield `${file} reads links.${name}: import it from ${filler}`;
  }
}

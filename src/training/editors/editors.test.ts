/*
 * Tests the four editors through their panels in a sandbox battle: attributes, props, entries and
 * the states of a monster. Each test changes lines as a developer would, saves, and then looks at
 * the hero or monster itself, not only at the screen. Where it matters, it also shows what an
 * editor does without saving or after a refusal.
 */
import { expect, test } from 'vitest';
import { inSandbox } from '../../../tests/support/sandbox';
import { db } from '../../config/db';

const METER = 'PanelGame.nodeFiringRangeRoot.children.0';

test('attributes are replaced and watched once saved; a text that is no number replaces nothing', async () => {
  const sandbox = await inSandbox();
  const { game, battle } = sandbox;
  const row = (name: string) => sandbox.row('PanelFiringAttribute.list', name);
  const watched = () => game.screen.textsOf(`${METER}.attributeList`);
  // Taken as plain numbers before any change, to compare with later.
  const { ATTACK, DEFENSE } = battle.role;
  sandbox.tap(`${METER}.buttonAttr`);
  sandbox.type(`${row('攻击')}.labelChange`, ' 5000');
  sandbox.type(`${row('防御')}.labelChange`, '12');
  // Goes on in the input of the defense, whose text is then no number, so the 12 typed before is
  // dropped again.
  game.host.type('x');
  sandbox.tap(`${row('攻击')}.buttonAdd`);
  // Typing and choosing leave the battle alone until the save.
  expect(battle.role.ATTACK).toBe(ATTACK);
  sandbox.tap('PanelFiringAttribute.buttonSave');
  // Only the attack was added to the watched ones; the line of the last attack value is there even
  // when nothing is chosen.
  expect([battle.role.DEFENSE, watched()]).toEqual([DEFENSE, ['上次攻击值', '0.00', '攻击', '5000']]);

  // Reset followed by close throws the reset away, so the 5000 stays; the same reset with a save
  // brings the old attack back.
  sandbox.tap(`${METER}.buttonAttr`, 'PanelFiringAttribute.buttonReset', 'PanelFiringAttribute.buttonClose');
  expect(battle.role.ATTACK).toBe(5000);
  sandbox.tap(`${METER}.buttonAttr`, 'PanelFiringAttribute.buttonReset', 'PanelFiringAttribute.buttonSave');
  expect([battle.role.ATTACK, watched(), game.errors]).toEqual([ATTACK, ['上次攻击值', '0.00'], []]);
});

test('the hero takes up to five props with the chosen stars, and keeps his old ones when the server refuses', async () => {
  const sandbox = await inSandbox();
  const { game, battle } = sandbox;
  const { mgrProp } = await import('../../props/mgrProp');
  const hand = battle.role.propSystem;
  const old = [...hand.propIds];
  // Three props that the hero does not carry yet, which is one more than he has room for.
  const added = Object.keys(db.get_prop_db())
    .filter((id) => !old.includes(id))
    .slice(-3);
  const row = (propId: string) => sandbox.row('PanelFiringProp.list', db.get_from_prop_db(propId)!.name);
  sandbox.useTool('prop');
  // Picking a star also chooses the prop, so the first one needs no tap on its add button.
  sandbox.tap(`${row(added[0])}.buttonQuality`);
  sandbox.pick('3');
  // The second prop takes the last slot and the third is turned away with the tip.
  for (const propId of added.slice(1)) sandbox.tap(`${row(propId)}.buttonAdd`);
  expect(game.tips.at(-1)).toBe('已达最大装备数量');

  // Refuses once only. The second tap on save finds the editor still open with the same choice.
  game.server.troubles.set('firing_prop_equip', { refuse: true, times: 1 });
  sandbox.tap('PanelFiringProp.buttonSave');
  expect([hand.propIds, mgrProp.getUsingPropIds()]).toEqual([old, old]);
  sandbox.tap('PanelFiringProp.buttonSave');
  expect([hand.propIds, hand.getPropStar(added[0])]).toEqual([[...old, ...added.slice(0, 2)], 3]);
  expect([game.screen.panels(), game.errors]).toEqual([['PanelGame'], []]);
});

test('an entry is ticked with the one that it needs, and unticked with it; the hero carries what is saved', async () => {
  const sandbox = await inSandbox();
  const { game, battle } = sandbox;
  const carried = () =>
    ['SKILL_BD_LEI_JI', 'SKILL_BD_HONG_LEI'].map(
      (id) => !!battle.role.skillSystem.getSkillByEntryLogicId(id),
    );
  sandbox.useTool('entry');
  // The space at the end must not keep the search from finding the name.
  sandbox.type('PanelEntryDebug.labelSearch', '轰雷 ');
  expect(game.screen.textsOf('PanelEntryDebug.list')).toEqual(['轰雷']);
  sandbox.tap(sandbox.row('PanelEntryDebug.list', '轰雷'), 'PanelEntryDebug.buttonSave');
  expect([game.tips.at(-1), carried()]).toEqual(['已自动添加所需前置词条【雷击】', [true, true]]);

  sandbox.useTool('entry');
  // Both were saved, so both are ticked on opening; one tap on the needed entry unticks the two of
  // them.
  sandbox.tap(sandbox.row('PanelEntryDebug.list', '雷击'), 'PanelEntryDebug.buttonSave');
  expect([carried(), game.errors]).toEqual([[false, false], []]);
});

test('a touched monster gets layers of a state on top of those that it has, or is killed', async () => {
  const sandbox = await inSandbox();
  const { game, battle } = sandbox;
  const EDITOR = 'PanelFiringMonsterEntryDebug';
  const [monster] = battle.enemies.items;
  const touch = () => sandbox.tapField(monster.x, monster.y + 40);
  touch();
  // The tap on the input ticks its row.
  sandbox.type(
    `${sandbox.row(`${EDITOR}.list`, db.get_from_entry('DebuffPoisoning')!.name)}.labelChange`,
    '3',
  );
  sandbox.tap(`${EDITOR}.buttonSave`);
  expect(monster.getAbnormalDebuff('POISONING')?.level).toBe(3);
  touch();
  // The state is on the monster now, so its line is ticked from the start. No number is typed,
  // which counts as one layer: 3 + 1 = 4.
  sandbox.tap(`${EDITOR}.buttonSave`);
  expect(monster.getAbnormalDebuff('POISONING')?.level).toBe(4);
  touch();
  sandbox.tap(`${EDITOR}.buttonDelete`);
  // The kill only sets the health to 0; the battle has to run on before the monster leaves the
  // list.
  game.until(() => !battle.enemies.items.length);
  expect(game.errors).toEqual([]);
});

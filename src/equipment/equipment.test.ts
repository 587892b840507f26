/*
 * Checks what a piece of equipment adds to the role, then runs the divine blessing and a stage
 * start inside a booted game with a simulated server. The first test calls the sums directly on a
 * hand-made piece. The others boot the game, enter it and move its clock by hand, so a request is
 * only seen once the clock has gone far enough.
 */
import { expect, test } from 'vitest';
import { Refusal } from '../../stand-ins/game-server/Refusal';
import { bootGame, RETURNING } from '../../tests/support/bootGame';
import { EQUIPMENT_ENTRY_STATE } from '../config/Const';
import { db } from '../config/db';
import type { EquipmentData } from './EquipmentData';
import { finalAttributes, showAttributes } from './equipmentAttributes';

test('a piece gives its enhanced main value, its open entries and its enchantments', () => {
  const { none, seal, blasphemyed } = EQUIPMENT_ENTRY_STATE;
  const param = {
    quality: 1,
    mainAttributeValue: 30.5,
    enhanceLvl: 2,
    entrys: [
      { id: 'entry_attack_1', state: none },
      { id: 'entry_attack_2', state: seal },
      { id: 'entry_hp_1', state: blasphemyed },
    ],
    enchantEntryIds: [null, 'entry_hp_2'],
    gemstoneSlots: [],
  };
  const ring = { itemId: 'equip_ring_2', amount: 1, param } as unknown as EquipmentData;
  // Level 2 lifts 30.5 to a value that is floored to 36. The 1.5 is the level's entry ratio. The
  // sealed attack entry is skipped, and the empty enchantment slot adds nothing.
  expect(finalAttributes(ring)).toEqual({ ATTACK: 36 + 5 * 1.5, HP: (40 + 72) * 1.5 });
  expect(showAttributes(ring)).toEqual({ ATTACK: 30.5 + 5 * 1.5, HP: 40 * 1.5 });
});

test('the blessing is asked for until it is answered, and again when the day begins', async () => {
  let asked = 0;
  const game = await bootGame({
    now: Date.parse('2024-03-07T04:59:00+08:00'),
    role: RETURNING,
    commands: {
      divine_blessing_refresh({ nowS }) {
        if (++asked === 1) throw new Refusal();
        return { isOpen: true, isActive: false, lastRefreshTime: nowS, selectedEntryIds: ['a', 'b'] };
      },
      divine_blessing_active: (_, { isActive }) => ({ isActive: !!isActive }),
    },
  });
  const { mgrDivineBlessing } = await import('./blessing/mgrDivineBlessing');
  game.enter();
  expect([mgrDivineBlessing.bOpen(), mgrDivineBlessing.getCostItem(2)]).toEqual([false, 0]);
  game.host.advance(30);
  expect([asked, mgrDivineBlessing.bOpen(), mgrDivineBlessing.MAX_SELECT_COUNT]).toEqual([2, true, 3]);
  expect(mgrDivineBlessing.getCostItem(2)).toBe(2 * db.get_from_divine_blessing_db(2)!.itmes[0][1]);
  game.host.advance(40);
  // The clock began one minute before 05:00, so 30 and then 40 seconds carry it past the start of
  // the day.
  expect(asked).toBe(3);

  game.answerOf((done) => mgrDivineBlessing.tryActive(true, done));
  expect(mgrDivineBlessing.isActive()).toBe(true);
  game.host.advance(3);
  expect(asked).toBe(4);
});

test('a stage whose offerings got no answer can be started again', async () => {
  const game = await bootGame({ role: RETURNING });
  game.enter();
  game.server.troubles.set('divine_blessing_cost_item', { refuse: true, times: 1 });
  game.setOut();
  game.host.advance(2);
  expect(game.sent).not.toContain('game_stage_start');
  // The refusal was set for one time only, so this second start gets its answer.
  game.tap('PanelStage.buttonEnter');
  game.untilPanels('PanelGame');
});

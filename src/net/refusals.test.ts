import { expect, test } from 'vitest';
import type { Commands } from '../../stand-ins/game-server/Commands';
import { Refusal } from '../../stand-ins/game-server/Refusal';
import { bootGame } from '../../tests/support/bootGame';

/**
 * The order counts: it is compared with the order of sending, and the tip at the same place in the
 * list below belongs to the command. A new command needs its call and its tip at the matching
 * place.
 */
const REFUSED = [
  'talent_learn',
  'wuhun_talent_learn',
  'gemstone_one_key_merge',
  'rune_one_key_add_merge_rune',
  'rune_uninstall',
  'pet_set_follow_pet',
  'pet_change_lock_state',
  'prop_unequip',
  'equipment_unwear',
  'equipment_set_level_limit',
  'account_warehouse_put_item',
  'game_stage_change_use_exp_potion',
  'game_obtain_subscribe',
  'ad_use_ticket',
] as const;

test('what the server refuses the player is told, once each', async () => {
  const refuse = () => {
    throw new Refusal();
  };
  const commands: Commands = Object.fromEntries(REFUSED.map((cmd) => [cmd, refuse]));
  const game = await bootGame({ account: 'veteran', commands });
  game.enter();
  const { mgrTalent } = await import('../talents/mgrTalent');
  const { mgrWuhun } = await import('../wuhun/mgrWuhun');
  const { mgrGemstone } = await import('../gems/mgrGemstone');
  const { mgrRuneExtraction } = await import('../runes/mgrRuneExtraction');
  const { mgrPet } = await import('../pets/mgrPet');
  const { mgrProp } = await import('../props/mgrProp');
  const { mgrEquipment } = await import('../equipment/mgrEquipment');
  const { mgrAccount } = await import('../login/mgrAccount');
  const { mgrGame } = await import('../login/mgrGame');
  const { mgrGameStage } = await import('../battle/stage/mgrGameStage');
  const [pet] = mgrPet.getAllPets();
  const [propId] = mgrProp.getUsingPropIds();
  // Tips from booting and entering would spoil the comparison. The sent commands stay, and only
  // their number is noted.
  game.tips.length = 0;
  const sentBefore = game.sent.length;

  mgrTalent.learn(mgrTalent.getNextTalents(mgrTalent.getLearnedTalents().at(-1)!)[0]);
  mgrWuhun.learn('wuhun_1', mgrWuhun.getCursorTalentId('wuhun_1')!);
  mgrGemstone.bench.mergeAll(undefined);
  mgrRuneExtraction.oneKeyAddMergeRune();
  mgrRuneExtraction.uninstallRune(mgrRuneExtraction.usingRuneCategorys.find(Boolean)!);
  // The link takes eight commands a second.
  game.host.advance(2);
  mgrPet.setFollowPet(pet.itemId, pet.param.uuid);
  mgrPet.changeLockState(pet.itemId, pet.param.uuid);
  mgrProp.unequip(propId!, 0, () => {});
  mgrEquipment.unWearAllEquipment();
  // Five commands went out before and four since; without the pause between them, nine would
  // exceed the eight.
  game.host.advance(2);
  mgrEquipment.setLevelLimit(3);
  mgrAccount.putWarehouseItem([{ itemId: '1', amount: 1, param: null }]);
  mgrGameStage.changeUseExpPotion();
  mgrGame.obtainSubscribe();
  mgrGame.triggerAdEvent('reward_up_game_speed');
  game.host.advance(5);
  // Other commands sent meanwhile are filtered out, but a listed one that is sent twice still
  // makes the lists differ.
  expect(game.sent.slice(sentBefore).filter((cmd) => REFUSED.includes(cmd as never))).toEqual(REFUSED);
  // Unfiltered, so a second tip for the same refusal fails the test too.
  expect(game.tips).toEqual([
    '学习失败！',
    '学习失败！',
    '合成失败！',
    '放入失败！',
    '卸下失败！',
    '操作失败！',
    '操作失败！',
    '操作失败！',
    '卸下失败！',
    '操作失败！',
    '操作失败！',
    '操作失败！',
    '领取失败！',
    '广告触发失败',
  ]);
});

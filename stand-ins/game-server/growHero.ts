import { EQUIPMENT_PART } from '../../src/config/Const';
import { WEAPON_SKILL_TALENT } from '../../src/talents/RoleTalents';
import type { Start } from './Commands';
import { equipmentFrom } from './newThings';
import { wornOf } from './pieces';

const LEVEL = 10;
const GEAR = { level: 2, quality: 2 };

/** Makes a new role one who has something to show: gear, talents and props in hand, the same every time. */
export const growHero: Start = (call) => {
  call.record('mgrRole', {}).level = LEVEL;
  call.account.roleList.find(({ id }) => id === call.account.curRoleId)!.level = LEVEL;
  for (const part of Object.values(EQUIPMENT_PART)) {
    const recipe = { itemId: `equip_${part.toLowerCase()}_${GEAR.level}`, quality: GEAR.quality };
    wornOf(call)[part] = equipmentFrom(call.players, recipe, () => 0.4);
  }
  call.record('mgrTalent', {}).learnedTalentIds = ['talent_1', 'talent_2_1', 'talent_3', WEAPON_SKILL_TALENT];
  call.record('mgrProp', {}).usingPropIds = ['prop_1', 'prop_2', 'prop_11'];
};

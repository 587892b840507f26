/*
 * Ties attributes to a smaller set of icons. A row of SIGNS holds a drawing followed by the
 * attributes that show it; icons takes the first member, and attributeIconOf searches the others
 * to get from an attribute to a path.
 */
import type { ATTRIBUTE } from '../../../src/config/Const';
import { SIGN } from '../hud/shapes';
import { type Icons, icon } from '../iconKit';

const FOLDER = '2d/icon/attribute';

/**
 * The drawing must stay first, as icons reads that place. satisfies checks the names against
 * ATTRIBUTE, so a misspelt one does not compile.
 */
const SIGNS = {
  hp: [SIGN.heart(), 'HP', 'RECOVER_HP_INCREASE_RATIO'],
  attack: [SIGN.sword(), 'ATTACK', 'DAMAGE_INCREASE'],
  defense: [
    SIGN.shield(),
    'DEFENSE',
    'PARRY',
    'DAMAGE_REDUCTION',
    'FINAL_DAMAGE_REDUCTION',
    'SHIELD_INCREASE_RATIO',
  ],
  mana: [SIGN.drop(), 'MP', 'MP_RECOVER_SPEED'],
  speed: [SIGN.wings(), 'SPEED'],
  rapid: [SIGN.swords(), 'RAPID'],
  critical: [SIGN.mark(), 'CRITICAL_RATIO'],
  blast: [SIGN.blast(), 'CRITICAL_DAMAGE'],
  blood: [SIGN.blood(), 'HPSTEAL'],
  miss: [SIGN.waves(), 'MISS_RATIO'],
  fire: [SIGN.flame(), 'FIRE_DAMAGE_INCREASE'],
  poison: [SIGN.skull(), 'POISON_DAMAGE_INCREASE'],
  ice: [SIGN.flake(), 'ICE_DAMAGE_INCREASE'],
  electric: [SIGN.bolt(), 'ELECTRIC_DAMAGE_INCREASE'],
  ward: [SIGN.rune(), 'ABNORMAL_RESISTANCE', 'ELEMENTAL_RESISTANCE', 'CHAOS_RESISTANCE'],
  daze: [SIGN.daze(), 'CONTROL_RESISTANCE'],
  anger: [SIGN.demon(), 'ANGER_GET_RATIO'],
  rise: [SIGN.rise(), 'MAIN_ROLE_EXP_BONUS', 'MAIN_ROLE_GOLD_BONUS', 'MAIN_KILL_DROP_ADD_RATIO'],
  finalDamage: [SIGN.demonBlade(), 'FINAL_DAMAGE_INCREASE'],
  pierce: [SIGN.brokenShield(), 'ELEMENT_PENETRATION', 'CHAOS_PENETRATION'],
} satisfies Record<string, [drawing: string, ...ATTRIBUTE[]]>;

export const icons: Icons = {
  [FOLDER]: Object.fromEntries(Object.entries(SIGNS).map(([name, [drawing]]) => [name, icon(drawing)])),
};

/** Empty for an attribute that is never shown with one. */
export function attributeIconOf(attribute: string): string {
  // The first matching row wins, so an attribute listed twice would show the earlier icon.
  const found = Object.entries<string[]>(SIGNS).find(([, shown]) => shown.includes(attribute));
  // PARRY gives 2d/icon/attribute/defense.
  return found ? `${FOLDER}/${found[0]}` : '';
}

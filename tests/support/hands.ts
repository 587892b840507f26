import { THREAT } from '../../content/art/effects/monsters';
import type { RoleBase } from '../../src/battle/actors/heroes/RoleBase';
import type { NormalMonster } from '../../src/battle/actors/monsters/NormalMonster';
import {
  DRAGON_BREATH,
  PlayerCommand,
  type PlayerCommandRecord,
} from '../../src/battle/runtime/controller/PlayerCommand';
import type { GameController } from '../../src/battle/runtime/GameController';
import type { skillWuHunLongXi } from '../../src/battle/skills/hero/dragon/skillWuHunLongXi';
import { PROP_ID } from '../../src/config/Const';
import { db } from '../../src/config/db';

const { XuePing, YingJiPingZhang, RongYanMoPing, BingShuangShouHuHaoJiao } = PROP_ID;

/** A way of playing one's cards: looks at a fight ten times a second, and answers what it taps. */
export type Hand = (battle: GameController) => PlayerCommandRecord | undefined;
export const FRAMES_A_LOOK = 6;

const REACH = 480;

const isInFight = (role: RoleBase | undefined): role is RoleBase =>
  !!role && !role.bDead && !!role.controller.findAttackEnemy(role, REACH);

/** The slot of a card that the hero can pay for. */
function play({ propSystem: hand, mp }: RoleBase, fits: (propId: string) => boolean) {
  const param = hand.curPropIds.findIndex((id) => fits(id) && mp >= hand.getMpCost(id));
  return param < 0 ? undefined : { command: PlayerCommand.UseProp, param };
}

function wakeSoul(role: RoleBase): PlayerCommandRecord | undefined {
  const soul = role.getEntryObj<skillWuHunLongXi>('skillWuHunLongXi');
  if (!soul?.isInWait() || !soul.isGaugeFull()) return undefined;
  return { command: PlayerCommand.UseLongHun, param: DRAGON_BREATH };
}

export const noCards = (): Hand => () => undefined;

/** Leaves the cards to the game. */
export const autoCards =
  (): Hand =>
  ({ role }) =>
    role && !role.propSystem.bAutoProp ? { command: PlayerCommand.AutoProp, param: true } : undefined;

/** Once a second: the first card that would help now. */
export function simpleHand(): Hand {
  let looks = 0;
  return ({ role }) => {
    if (looks++ % 10 || !isInFight(role)) return undefined;
    const bHurt = role.hp < 0.6 * role.HP;
    return play(role, (id) => bHurt || db.get_from_prop_db(id)?.type !== 'HP') ?? wakeSoul(role);
  };
}

/** From the sign of a blow until the card works: time to see it, to tap, and for the tap to arrive. */
const ANSWER_FRAMES = 24;
const TOO_LATE_FRAMES = 48;

/** Keeps a barrier for the heavy blows of elites and bosses, heals when it is worth it, and spends the rest. */
export function watchfulHand(): Hand {
  const watched = new Set<NormalMonster>();
  let signAt = Number.NEGATIVE_INFINITY;
  const watch = (battle: GameController, monster: NormalMonster): void => {
    watched.add(monster);
    const { spineEffect } = monster;
    monster.spineEffect = (request) => {
      if (request.prefab === THREAT) signAt = battle.totalFrame;
      return spineEffect.call(monster, request);
    };
  };
  return (battle) => {
    const { role } = battle;
    if (!isInFight(role)) return undefined;
    const strong = (battle.enemies.items as NormalMonster[]).filter(
      ({ prefabConfig }) => prefabConfig?.category !== 'MONSTER',
    );
    for (const monster of strong) if (!watched.has(monster)) watch(battle, monster);

    const { hp, HP, mp, propSystem } = role;
    const card = (propId: string, bNow: boolean) => (bNow ? play(role, (id) => id === propId) : undefined);
    const since = battle.totalFrame - signAt;
    const missing = hp < 0.5 * HP ? XuePing : YingJiPingZhang;
    const bRedraw = !!strong.length && mp >= 45 && !propSystem.curPropIds.includes(missing);
    const spare = mp - (strong.length ? 35 : 0);
    const bOpen = strong.some((monster) => monster.isInBreakToughness());
    return (
      card(YingJiPingZhang, since >= ANSWER_FRAMES && since < TOO_LATE_FRAMES) ??
      card(XuePing, hp < 0.65 * HP) ??
      (bRedraw ? { command: PlayerCommand.DoRefreshProp } : undefined) ??
      card(BingShuangShouHuHaoJiao, spare >= 45 && hp < 0.85 * HP) ??
      card(RongYanMoPing, spare >= (bOpen ? 40 : 60)) ??
      card(BingShuangShouHuHaoJiao, spare >= 60) ??
      wakeSoul(role)
    );
  };
}

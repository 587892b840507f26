import { ROLE_TYPE } from '../../src/login/ROLE_TYPE';
import { Call } from './Call';
import { dayOf } from './days';
import { allStarts } from './features';
import { growHero } from './growHero';
import type { Player } from './Players';

export const NEW_HERO = { level: 1, profession: 'profession' };

/** An account whose name begins so is far along from its first login on, for looking at features and trying them. */
export const VETERAN = 'veteran';

/** An account without a role yet. */
export function newPlayer(openId: string): Player {
  return {
    openId,
    token: '',
    accountStorage: { mgrAccount: { curRoleId: 0, roleList: [], warehouseItems: {}, warehouseLevel: 1 } },
    roleStorages: {},
    adEventId: null,
    battle: null,
  };
}

/** The role gets what every feature starts it with, and becomes the current one. */
export function addRole({ account, player, players, referee, now, nowS }: Call, type: ROLE_TYPE): void {
  const id = Math.max(0, ...account.roleList.map((role) => role.id)) + 1;
  account.roleList.push({ id, type, createTime: nowS, ...NEW_HERO, awakenLevel: 0, useSkinId: '' });
  account.curRoleId = id;
  player.roleStorages[id] = { lastDay: dayOf(nowS) };
  // The pushes of this call go nowhere: the client still holds the old role, and loads the new one whole.
  const unheard = new Call(player, players, referee, now);
  for (const start of allStarts()) start(unheard);
  // A role for a trial or for practice has no time to grow.
  if (type !== ROLE_TYPE.NORMAL) growHero(unheard);
}

/*
 * Names the commands that a player can give a battle, and shapes the record that carries one with
 * its optional parameter.
 */
import { type MemberOf, names } from '../../../config/enumerations';

export const PlayerCommand = names(
  'UseProp',
  'UseLongHun',
  'ChangeTimeScale',
  'AutoProp',
  'DoRefreshProp',
  'TryStrengthenProp',
);
export type PlayerCommand = MemberOf<typeof PlayerCommand>;

/** The parameters of `UseLongHun`. */
export const DRAGON_BREATH = 1;
export const DEMON_BLADE = 2;

export interface PlayerCommandRecord {
  command: PlayerCommand;
  param?: number | boolean;
}

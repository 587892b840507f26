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

export interface PlayerCommandRecord {
  command: PlayerCommand;
  param?: number | boolean;
}

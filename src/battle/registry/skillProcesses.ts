/*
 * Maps the skill process class name to its class for `_ActorClassRegister.init`.
 */
import { SkillBDLeiDianChuanYueProcess } from '../skills/hero/lightning/SkillBDLeiDianChuanYueProcess';

export const skillProcesses = {
  SkillBDLeiDianChuanYueProcess,
};

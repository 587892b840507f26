import { SkillBDLeiDianChuanYueProcess } from '../skills/hero/rune/SkillBDLeiDianChuanYueProcess';

export const skillProcesses = {
  SkillBDLeiDianChuanYueProcess,
};

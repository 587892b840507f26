import { skillBaoLuBing } from '../skills/others/worldboss/skillBaoLuBing';
import { skillBaoLuDu } from '../skills/others/worldboss/skillBaoLuDu';
import { skillBaoLuHuo } from '../skills/others/worldboss/skillBaoLuHuo';
import { skillBaoLuLei } from '../skills/others/worldboss/skillBaoLuLei';

export const worldBossVulnerabilities = {
  skillBaoLuBing,
  skillBaoLuDu,
  skillBaoLuHuo,
  skillBaoLuLei,
};

/*
 * Gathers four world boss skills under their own names, which start with a small letter; lookups
 * are case-sensitive.
 */
import { skillBaoLuBing } from '../skills/worldBoss/skillBaoLuBing';
import { skillBaoLuDu } from '../skills/worldBoss/skillBaoLuDu';
import { skillBaoLuHuo } from '../skills/worldBoss/skillBaoLuHuo';
import { skillBaoLuLei } from '../skills/worldBoss/skillBaoLuLei';

export const worldBossVulnerabilities = {
  skillBaoLuBing,
  skillBaoLuDu,
  skillBaoLuHuo,
  skillBaoLuLei,
};

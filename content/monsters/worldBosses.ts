/*
 * Describes the world boss, built on the BOSS row but with a category and script of his own. He
 * has no `skills`: his row lists its entries itself, and `figureOf` adds no moves to those of his
 * figure.
 */
import { ICE_DEMON } from '../art/figures/iceDemon';
import { BOSS, type MonsterKinds } from './MonsterKind';

export const WORLD_BOSSES: MonsterKinds = {
  w_boss_01: {
    name: '寒狱天魔',
    figure: ICE_DEMON,
    size: [240, 300],
    row: {
      ...BOSS,
      category: 'WORLD_BOSS',
      script: 'WorldBoss',
      detectionId: 'w_boss1_atk',
      // The rage must be among his own entries: he casts no others.
      entryIds: [
        'skillWBossKuangBao',
        'SkillWBossBingBao',
        'SkillWBossHanBingPao',
        'SkillWBossSanLianJi',
        'SkillWBossBingTu',
        'SkillWBossBingDao',
        'SkillWBossAtk2',
      ],
    },
    clips: {
      atk: 1.2,
      atk2: 1.2,
      appear: 1.5,
      dead: 2,
      anger: 1.4,
      skill1: 1.35,
      skill3: 1.2,
      skill4_1: 1.2,
      skill4_2: 0.6,
      skill4_3: 1,
      skill5: 1.2,
      skill5_2: 1.2,
    },
  },
};

import { BULL, BUTCHER, FIRE_DRAKE, PANGOLIN, TURTLE } from '../art/figures/bosses';
import { BOAR_KING } from '../art/figures/monsters';
import { BOSS, type MonsterKinds } from './MonsterKind';

const clips = { atk: 1.2, appear: 1.5, dead: 2 };

export const BOSSES: MonsterKinds = {
  boss01: {
    name: '裂山猪王',
    figure: BOAR_KING,
    size: [200, 260],
    row: { ...BOSS, script: 'MonsterBossPig' },
    skills: ['ZaDi', 'TiaoChui', 'ZhaoHuanHuoBan'],
    clips,
  },
  boss02: {
    name: '铁钩熊屠',
    figure: BUTCHER,
    size: [200, 240],
    row: { ...BOSS, script: 'MonsterBossPig', attackScale: 0.8, detectionId: 'boss2_atk' },
    skills: ['WuQingTieGou', 'RouDanChongJi', 'FenSuiDaJi'],
    // The hook flies before the hero, whom the belly has thrown over, is back.
    clips: { ...clips, skill2: 0.5 },
  },
  boss03: {
    name: '玄甲龟将',
    figure: TURTLE,
    size: [200, 230],
    row: { ...BOSS, SPEED: 100, defenseScale: 1.5, hpScale: 0.8, detectionId: 'boss3_atk' },
    skills: ['KuangBao', 'ZhaoHuanHuoBan', 'JueDuiFangYu'],
    clips,
  },
  boss04: {
    name: '赤焰火蜥',
    figure: FIRE_DRAKE,
    size: [190, 230],
    row: { ...BOSS, SPEED: 170, hpScale: 0.9, detectionId: 'boss4_atk' },
    skills: ['HouTiaoHuoQiu', 'XuLiPenHuo', 'HouTiaoChongCi'],
    clips,
  },
  boss05: {
    name: '撼地穿山甲',
    figure: PANGOLIN,
    size: [190, 220],
    row: { ...BOSS, detectionId: 'boss5_atk' },
    skills: ['GunDongChongJi', 'ChuiDiYanTu'],
    clips,
  },
  boss06: {
    name: '平天牛魔',
    figure: BULL,
    size: [210, 270],
    row: { ...BOSS, TOUGHNESS: 380, attackScale: 0.85, hpScale: 1.1, detectionId: 'boss6_atk' },
    skills: ['KuangBao', 'TiaoPi', 'XuanFengZhan', 'DuoJiao', 'XuLiXiaZhan', 'XuLiShangTiao'],
    clips,
  },
};

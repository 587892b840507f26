/*
 * Describes the bosses as data: each takes the BOSS row and writes down only what differs from it.
 * The key is the id from which prefab, skeleton and name picture get their names, and by which the
 * stages in `road.ts` choose their boss. `rowOf` turns the skills into entries of the table row,
 * while `figureOf` uses the same list to give the figure its moves. An id that changes here
 * therefore has to change in the road as well.
 */
import { BULL, BUTCHER, FIRE_DRAKE, PANGOLIN, TURTLE } from '../art/figures/bosses';
import { BONE_GENERAL, CROCODILE, DEMON_LORD, FOX_SPIRIT, MAGMA_GOLEM, YETI } from '../art/figures/farBosses';
import { BOAR_KING } from '../art/figures/monsters';
import { BOSS, type MonsterKinds } from './MonsterKind';

/** A boss falls in slow motion: his last clip lasts nearly seven times as long. */
const clips = { atk: 1.2, appear: 1.5, dead: 0.6 };

/**
 * Fields after `...BOSS` win: boss02 gets `attackScale` 0.85 in place of 1 but keeps `RANGE` 200.
 * Bosses that set no `detectionId` strike with BOSS's `boss1_atk`. `clips` is one shared object,
 * so a change to it reaches all who name it; boss02 spreads it to alter `skill2` alone. In
 * `blows.test.ts` a basic blow must fall at least 0.5 s after its clip begins, which a shorter
 * `atk` can break.
 */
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
    row: { ...BOSS, script: 'MonsterBossPig', attackScale: 0.85, detectionId: 'boss2_atk' },
    skills: ['WuQingTieGou', 'RouDanChongJi', 'FenSuiDaJi'],
    // His belly throws the hero over, and the hook has to fly before the hero is back.
    clips: { ...clips, skill2: 0.5 },
  },
  boss03: {
    name: '玄甲龟将',
    figure: TURTLE,
    size: [200, 230],
    row: { ...BOSS, SPEED: 100, defenseScale: 1.5, attackScale: 1.6, hpScale: 0.8, detectionId: 'boss3_atk' },
    skills: ['KuangBao', 'ZhaoHuanHuoBan', 'JueDuiFangYu', 'DuoJiao'],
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
    row: { ...BOSS, TOUGHNESS: 380, attackScale: 0.6, hpScale: 1.1, detectionId: 'boss6_atk' },
    skills: ['KuangBao', 'TiaoPi', 'XuanFengZhan', 'DuoJiao', 'XuLiXiaZhan', 'XuLiShangTiao'],
    clips,
  },
  boss07: {
    name: '翻江鳄霸',
    figure: CROCODILE,
    size: [190, 230],
    row: { ...BOSS, SPEED: 150, hpScale: 0.95 },
    skills: ['FeiPu', 'HouTiaoChongCi'],
    clips,
  },
  boss08: {
    name: '霜牙白猿',
    figure: YETI,
    size: [210, 250],
    row: { ...BOSS, TOUGHNESS: 340, attackScale: 0.65 },
    skills: ['DuoJiao', 'ShuangShouTiaoChui', 'ZuoYouLianChui'],
    clips,
  },
  boss09: {
    name: '九尾雪狐',
    figure: FOX_SPIRIT,
    size: [170, 240],
    row: { ...BOSS, SPEED: 200, TOUGHNESS: 260, attackScale: 1.5, hpScale: 0.9 },
    skills: ['YouYingShanBi', 'GaoKongShiZiZhan', 'XuanFengZhan'],
    clips,
  },
  boss10: {
    name: '熔岩巨像',
    figure: MAGMA_GOLEM,
    size: [220, 270],
    row: { ...BOSS, SPEED: 90, TOUGHNESS: 420, defenseScale: 1.4 },
    skills: ['DuoJiao', 'RouDanChongJi', 'ChuiDiYanTu'],
    clips,
  },
  boss11: {
    name: '白骨鬼将',
    figure: BONE_GENERAL,
    size: [190, 260],
    row: { ...BOSS, SPEED: 140, attackScale: 1.4 },
    skills: ['GuWu', 'XuLiXiaZhan', 'XuanFengZhan', 'TiaoPi'],
    clips,
  },
  boss12: {
    name: '万劫魔君',
    figure: DEMON_LORD,
    size: [220, 290],
    row: { ...BOSS, TOUGHNESS: 420, attackScale: 0.9, hpScale: 1.15 },
    skills: ['KuangBao', 'HouTiaoHuoQiu', 'QianCiShaChe', 'XuanFengZhan', 'TiaoPi', 'DuoJiao'],
    clips,
  },
};

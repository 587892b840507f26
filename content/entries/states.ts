/*
 * Gives the texts and numbers of the status effects that elemental attacks leave on a target, and
 * of the extra damage when ice breaks.
 */
import type { SampleEntries } from '../SampleEntry';

/**
 * A list may hold numbers its text skips: the fourth of DebuffBurn, 0.3, has no gap, yet removing
 * it would leave {m5} empty.
 */
export const entries: SampleEntries = {
  DebuffBurn: {
    name: '灼烧',
    desc: '每{m5}秒受到一次火焰伤害，每层为攻击的{p1}。持续{m2}秒，最多{m3}层。',
    icon: ['flame', 'fire'],
    params: [0.2, 5, 5, 0.3, 1],
  },
  DebuffPoisoning: {
    name: '中毒',
    desc: '每{m5}秒受到一次毒素伤害，每层为攻击的{p1}。持续{m2}秒，最多{m3}层。',
    icon: ['skull', 'poison'],
    params: [0.1, 5, 10, 0.3, 1],
  },
  DebuffFrostbite: {
    name: '冻伤',
    desc: '每层使攻速降低{p1}，移速降低{m2}，受到的伤害提高{p3}。持续{m4}秒，叠满{m5}层时冻结{m7}秒。',
    icon: ['flake', 'ice'],
    params: [0.05, 10, 0.05, 5, 5, 0.3, 2],
  },
  DebuffElectrify: {
    name: '感电',
    desc: '每层使受到的雷电伤害提高{p1}。持续{m2}秒，最多{m3}层。',
    icon: ['bolt', 'thunder'],
    params: [0.1, 5, 5, 0.3],
  },
  DebuffEndFreezeHurtIncrease: {
    name: '碎冰易伤',
    desc: '冰层破碎时受到的伤害提高{p1}。',
    icon: ['flake', 'blood'],
    params: [0.2],
  },
};

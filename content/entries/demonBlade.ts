import type { SampleEntries } from '../SampleEntry';

export const entries: SampleEntries = {
  DebuffZhan: { name: '斩', params: [0.05] },
  DebuffMie: { name: '灭', params: [0.1] },
  DebuffYaoZhan: { name: '妖斩', params: [0.1] },
  DebuffYaoZhanAdd: { name: '妖斩·叠', params: (level) => [0.02 * level, 5] },
  skillWuHunYaoDao: { name: '妖刀', params: [1, 1.5, 5, 2] },
  skillWuHunYaoDaoSuo2: { name: '妖刀锁·贰', params: [0.1, 0.1] },
  skillWuHunYaoDaoSuo3: { name: '妖刀锁·叁', params: [0.5] },
};

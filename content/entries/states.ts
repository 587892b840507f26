import type { SampleEntries } from '../SampleEntry';

export const entries: SampleEntries = {
  DebuffBurn: { name: '灼烧', params: [0.2, 5, 5, 0.3, 1] },
  DebuffPoisoning: { name: '中毒', params: [0.1, 5, 10, 0.3, 1] },
  DebuffFrostbite: { name: '冻伤', params: [0.05, 10, 0.05, 5, 5, 0.3, 2] },
  DebuffElectrify: { name: '感电', params: [0.1, 5, 5, 0.3] },
  DebuffEndFreezeHurtIncrease: { name: '碎冰易伤', params: [0.2] },
};

import type { SampleEntries } from '../SampleEntry';

export const entries: SampleEntries = {
  DebuffLongWei: { name: '龙威', params: [0.1] },
  skillWuHunLongXi: { name: '龙息', params: [10, 0.3, 10, 0.2] },
};

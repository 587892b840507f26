import type { SampleEntries } from '../SampleEntry';

export const entries: SampleEntries = {
  DebuffAcidSlow: { name: '酸液减速', params: [0.3, -1] },
  DebuffSmokeInjuredIncrease: { name: '烟雾易伤', params: [0.1, -1] },
  DebuffFengBaoInjuredIncrease: { name: '风暴易伤', params: [0.1, -1] },
  DebuffFengBaoReduceSpeed: { name: '风暴减速', params: [0.3, -1] },
  DebuffFengBaoReduceRapid: { name: '风暴迟缓', params: [0.2, -1] },
  PropXuePing: { name: '血瓶', params: (star) => [0.2 + 0.01 * star, 0.01, 5, 0.5, 1.5] },
  PropYingJiPingZhang: { name: '应急屏障', params: (star) => [0.2 + 0.01 * star, 0, 5, 0.1, 1.5] },
  PropLanPing: { name: '蓝瓶', params: (star) => [0.2 + 0.01 * star, 0.01, 5, 0.1, 1.5] },
  PropRongYanMoPing: {
    name: '熔岩魔瓶',
    params: (star) => [140, 120, 2 + 0.1 * star, 0.3, 5, 2, 0.3, 1.5, 1.2, 1.2],
  },
  PropDuBaoGuoShi: {
    name: '毒爆果实',
    params: (star) => [140, 120, 1.8 + 0.1 * star, 0.25, 5, 0.3, 2, 0.3, 1.5, 1.2, 1.2],
  },
  PropLeiZhouFu: { name: '雷咒符', params: (star) => [160, 2 + 0.1 * star, 0.5, 1, 0.1, 1.5, 1.2] },
  PropYanWuDan: { name: '烟雾弹', params: (star) => [160, 5, 0.1 + 0.005 * star, 0.03, 0, 0.2, 1.2, 1.5] },
  PropGuiShenYin: {
    name: '鬼神引',
    params: (star) => [0.2 + 0.01 * star, 0.02, 6, 0.1, 0.2, 0.002, 0.1, 0.01, 1.5],
  },
  PropBingShuangShouHuHaoJiao: {
    name: '冰霜守护号角',
    params: (star) => [0.04 + 0.002 * star, 220, 0.8 + 0.05 * star, 5, 2 + 0.1 * star, 2, 0.2, 1.5, 1.5],
  },
  PropZuZhouWaWa: {
    name: '诅咒娃娃',
    params: (star) => [300, 6, 8, 2 + 0.1 * star, 160, 0.2, 1.2, 1.5, 1.5],
  },
  PropHanShuangDiShi: { name: '寒霜砥石', params: (star) => [6, 0.2 + 0.01 * star, 1, 0.3, 1, 1] },
  PropHuanXingYaoShui: { name: '幻形药水', params: (star) => [180, 3 + 0.1 * star, 0.05, 1, 1.3] },
  PropZhiYuTuTeng: {
    name: '治愈图腾',
    params: (star) => [200, 0.05, 0.05, 6, 0.1, 0.1 + 0.01 * star, 0.1, 1.2, 1.5],
  },
  PropKongBaiShuYe: { name: '空白书页', params: (star) => [0.02 * star, 0.02 * star] },
};

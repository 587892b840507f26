/** Blocks of statistics ids, by the label of their sheet. */
export const STATISTICAL_SID = Object.freeze({
  关卡统计: 50001,
  商品购买: 71001,
  新手引导步骤统计: 40001,
  武器获取: 75001,
  装备获得统计: 76001,
  道具id: 74001,
  道具品质: 73001,
  面板时长统计: 31001,
});

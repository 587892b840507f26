/*
 * Gathers the buff and debuff classes in one record, each under its own class name. It holds the
 * classes themselves, not instances, and is built once, when the module loads. Importing it also
 * loads the module of each class in it.
 */
import { BuffJianShi } from '../effects/buffs/BuffJianShi';
import { BuffNormalAttribute } from '../effects/buffs/BuffNormalAttribute';
import { BuffRecoverHp } from '../effects/buffs/BuffRecoverHp';
import { DebuffBaiGuiYeXingReduceAttDef } from '../effects/buffs/DebuffBaiGuiYeXingReduceAttDef';
import { DebuffBurn } from '../effects/buffs/DebuffBurn';
import { DebuffCuiRuo } from '../effects/buffs/DebuffCuiRuo';
import { DebuffDuLiangJiaJu } from '../effects/buffs/DebuffDuLiangJiaJu';
import { DebuffDuSuBiaoJi } from '../effects/buffs/DebuffDuSuBiaoJi';
import { DebuffElectricalResistanceAbnormal } from '../effects/buffs/DebuffElectricalResistanceAbnormal';
import { DebuffElectrify } from '../effects/buffs/DebuffElectrify';
import { DebuffEndFreezeHurtIncrease } from '../effects/buffs/DebuffEndFreezeHurtIncrease';
import { DebuffFengBaoInjuredIncrease } from '../effects/buffs/DebuffFengBaoInjuredIncrease';
import { DebuffFrostbite } from '../effects/buffs/DebuffFrostbite';
import { DebuffKongJu } from '../effects/buffs/DebuffKongJu';
import { DebuffLongWei } from '../effects/buffs/DebuffLongWei';
import { DebuffMie } from '../effects/buffs/DebuffMie';
import { DebuffPoisoning } from '../effects/buffs/DebuffPoisoning';
import { DebuffPoisonResistanceAbnormal } from '../effects/buffs/DebuffPoisonResistanceAbnormal';
import { DebuffReduceRapid } from '../effects/buffs/DebuffReduceRapid';
import { DebuffShenTou } from '../effects/buffs/DebuffShenTou';
import { DebuffSlow } from '../effects/buffs/DebuffSlow';
import { DebuffSmokeInjuredIncrease } from '../effects/buffs/DebuffSmokeInjuredIncrease';
import { DebuffYaoZhan } from '../effects/buffs/DebuffYaoZhan';
import { DebuffYaoZhanAdd } from '../effects/buffs/DebuffYaoZhanAdd';
import { DebuffZhan } from '../effects/buffs/DebuffZhan';

/**
 * Shorthand properties tie each key to the name of its import: renaming an import here renames the
 * key too, and a string with the old name no longer finds the class. The order differs from that
 * of the imports and does not matter to a lookup by key. Without a type annotation TypeScript
 * keeps the exact keys, so a mistyped one is caught when compiling.
 */
export const buffs = {
  DebuffDuSuBiaoJi,
  DebuffDuLiangJiaJu,
  DebuffLongWei,
  DebuffBaiGuiYeXingReduceAttDef,
  BuffJianShi,
  DebuffShenTou,
  DebuffKongJu,
  DebuffCuiRuo,
  BuffNormalAttribute,
  BuffRecoverHp,
  DebuffBurn,
  DebuffElectrify,
  DebuffFrostbite,
  DebuffPoisoning,
  DebuffEndFreezeHurtIncrease,
  DebuffElectricalResistanceAbnormal,
  DebuffPoisonResistanceAbnormal,
  DebuffSlow,
  DebuffSmokeInjuredIncrease,
  DebuffFengBaoInjuredIncrease,
  DebuffReduceRapid,
  DebuffZhan,
  DebuffMie,
  DebuffYaoZhan,
  DebuffYaoZhanAdd,
};

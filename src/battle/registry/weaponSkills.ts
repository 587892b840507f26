/*
 * Gathers the weapon skill classes in one record, keyed by class name. It holds classes, not
 * instances, and importing it loads each skill's module.
 */
import { SkillWeaponBaiGuiYeXingDu } from '../skills/hero/weapon/SkillWeaponBaiGuiYeXingDu';
import { SkillWeaponBaiGuiYeXingLei } from '../skills/hero/weapon/SkillWeaponBaiGuiYeXingLei';
import { SkillWeaponFuWenZhiLiBing } from '../skills/hero/weapon/SkillWeaponFuWenZhiLiBing';
import { SkillWeaponFuWenZhiLiDu } from '../skills/hero/weapon/SkillWeaponFuWenZhiLiDu';
import { SkillWeaponGuiYingShanDu } from '../skills/hero/weapon/SkillWeaponGuiYingShanDu';
import { SkillWeaponGuiYingShanHuo } from '../skills/hero/weapon/SkillWeaponGuiYingShanHuo';
import { SkillWeaponLieDiZhanBing } from '../skills/hero/weapon/SkillWeaponLieDiZhanBing';
import { SkillWeaponLieDiZhanHuo } from '../skills/hero/weapon/SkillWeaponLieDiZhanHuo';
import { SkillWeaponShengLongJi } from '../skills/hero/weapon/SkillWeaponShengLongJi';
import { SkillWeaponShengLongJiBing } from '../skills/hero/weapon/SkillWeaponShengLongJiBing';
import { SkillWeaponShengLongJiLei } from '../skills/hero/weapon/SkillWeaponShengLongJiLei';
import { SkillWeaponWuYingWuLianZhanHuo } from '../skills/hero/weapon/SkillWeaponWuYingWuLianZhanHuo';
import { SkillWeaponWuYingWuLianZhanLei } from '../skills/hero/weapon/SkillWeaponWuYingWuLianZhanLei';

/**
 * Several keys differ only in their ending, such as `SkillWeaponLieDiZhanBing` and
 * `SkillWeaponLieDiZhanHuo`, and each is a class of its own. `SkillWeaponShengLongJi` also stands
 * without an ending, so a name cut short finds a different class there and undefined for the
 * others.
 */
export const weaponSkills = {
  SkillWeaponBaiGuiYeXingDu,
  SkillWeaponBaiGuiYeXingLei,
  SkillWeaponLieDiZhanBing,
  SkillWeaponLieDiZhanHuo,
  SkillWeaponFuWenZhiLiBing,
  SkillWeaponFuWenZhiLiDu,
  SkillWeaponShengLongJi,
  SkillWeaponShengLongJiBing,
  SkillWeaponShengLongJiLei,
  SkillWeaponGuiYingShanDu,
  SkillWeaponGuiYingShanHuo,
  SkillWeaponWuYingWuLianZhanHuo,
  SkillWeaponWuYingWuLianZhanLei,
};

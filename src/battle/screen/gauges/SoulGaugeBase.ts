/*
 * Holds what the soul gauges share: the button, the state pages, two bars and the link to the
 * skill. `fillData` comes first; from then on each `tryUpdate` hands the skill to the subclass's
 * `refresh`. Subclasses also supply the `onClickButtonLongHun` that the button names.
 */
import { GGroup } from '../../../platform/toolkit/GGroup';
import { GProgressBar } from '../../../ui/controls/GProgressBar';
import { pages, withChildren } from '../../../ui/view';
import { CustomComponentBase } from '../../../ui/views/CustomComponentBase';
import type { GameController } from '../../runtime/GameController';
import type { SkillBase } from '../../skills/SkillBase';

/** The pages of `ctrlState`. */
export const SOUL_PAGE = { gathering: 0, ready: 1, released: 2, spent: 3 } as const;

/** The gauge of a martial soul, which is also the button that releases it. */
export abstract class SoulGaugeBase<S extends SkillBase> extends withChildren(CustomComponentBase, {
  CC_buttonLongHun: [GGroup, 'onClickButtonLongHun'],
  CC_ctrlState: pages(4),
  CC_progressBarLayer: GProgressBar,
  CC_progressBarCd: GProgressBar,
}) {
  skill: S | undefined;
  /**
   * Set together with `skill`, so a tap handler has to test `skill` before using it.
   */
  gameController!: GameController;

  @CustomComponentBase.requireResourceLoaded
  fillData(skill: S): void {
    this.skill = skill;
    this.gameController = skill.controller;
  }

  /** Once a logic step. */
  @CustomComponentBase.requireResourceLoaded
  tryUpdate(_dt: number): void {
    if (this.skill) this.refresh(this.skill);
  }

  protected abstract refresh(skill: S): void;
}

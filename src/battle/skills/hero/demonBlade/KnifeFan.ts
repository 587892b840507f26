import { LIFE_EFFECT_MODE, ROLE_STATE, type SOUND_ID } from '../../../../config/Const';
import type { EffectRequest } from '../../../actors/EffectParams';
import type { BladeBlows } from './BladeBlows';
import type { skillWuHunYaoDao } from './skillWuHunYaoDao';

/** The key of the slow motion in which the battle all but stands still. */
export const FREEZE_KEY = 'YaoDao';
const FROZEN_SPEED = 0.0001;

/** Seconds of the blade's own time. */
const PAUSE_S = 0.1;
const LENGTH_S = 2.1;
const FIRST_KNIFE_S = 0.35;
const KNIFE_GAP_S = 0.1;

/** The closing sound for each number of knives, from 1. */
const CLOSING_SOUNDS: readonly SOUND_ID[] = [
  'yaodao_atk1',
  'yaodao_atk2',
  'yaodao_atk3',
  'yaodao_atk4',
  'yaodao_atk5',
];
/** How far above the screen's centre the knives cross. */
const LIFT = 100;

/** Phase 2 of the demon blade: the battle freezes, and knife after knife strikes every enemy in view. */
export class KnifeFan {
  /** The factors of this phase's knives, and how many of them have struck. */
  private showPhase2KnifeInfo: number[] = [];
  private effZhanCiCount = 0;
  private pausePhase2Time = 0;
  private phase2PauseTime = 0;
  private knifeEffAccumulatedTime = 0;
  private bPlayedKnifeSound = false;
  /** These two start anew only when the hero can act. */
  private curshowKnifeEffDelay = 0;
  private bShowBreakEff = false;

  constructor(
    private readonly skill: skillWuHunYaoDao,
    private readonly blows: BladeBlows,
  ) {}

  begin(): void {
    const { controller, phase2KnifeInfo, phase2BaseDamageRatio } = this.skill;
    controller.setSkillTimeScaleByKey(FREEZE_KEY, FROZEN_SPEED);
    this.showPhase2KnifeInfo = [...phase2KnifeInfo];
    const extra = this.skill.skillOf('SKILL_WU_HUN_YAO_DAO_TALENT2');
    if (extra?.isSkillActive()) this.showPhase2KnifeInfo.push(extra.damageRatio * phase2BaseDamageRatio);
    this.effZhanCiCount = 0;
    this.knifeEffAccumulatedTime = 0;
    this.bPlayedKnifeSound = false;
    this.phase2PauseTime = LENGTH_S;
    this.pausePhase2Time = PAUSE_S;
    controller.addScreenBreak(1, 1);
    controller.setOnlyShowSpeHurtValue(true);
    this.involveHero();
  }

  /** Answers whether the phase is over. */
  update(dt: number): boolean {
    this.pausePhase2Time -= dt;
    if (this.pausePhase2Time > 0) return false;
    this.updateKnives(dt);
    this.phase2PauseTime -= dt;
    if (this.phase2PauseTime > 0) return false;
    this.skill.controller.setOnlyShowSpeHurtValue(false);
    return true;
  }

  private involveHero(): void {
    const { skill } = this;
    const { actor: hero, controller } = skill;
    if (hero.isInAnyControl() || hero.getFSMState() === ROLE_STATE.down || hero.bDead) return;
    const refill = skill.skillOf('SKILL_WU_HUN_YAO_DAO_TALENT6');
    if (refill)
      skill.skillOf('SKILL_BD_LEI_DIAN_ZHI_QU')?.recoverKuangLeiEnergyByPercent(refill.recoverRatio);
    if (hero === controller.role) controller.wuHunUseCount++;
    this.bShowBreakEff = false;
    this.curshowKnifeEffDelay = 0;
    skill.skillOf('SKILL_WU_HUN_YAO_DAO_TALENT12')?.tryTriggerSkill();
  }

  private updateKnives(dt: number): void {
    if (!this.bShowBreakEff) {
      this.bShowBreakEff = true;
      this.show({
        prefab: '2d/animNode/prefab/517_zhan_01',
        category: 'EFFECT_ADD',
        life: 4.5,
        mode: LIFE_EFFECT_MODE.NONE,
      });
    }
    this.curshowKnifeEffDelay += dt;
    if (this.curshowKnifeEffDelay < FIRST_KNIFE_S || this.bPlayedKnifeSound) return;
    const knives = this.showPhase2KnifeInfo;
    this.knifeEffAccumulatedTime += dt;
    const due = Math.min(Math.floor(this.knifeEffAccumulatedTime / KNIFE_GAP_S) + 1, knives.length);
    while (this.effZhanCiCount < due) this.strikeKnife(this.effZhanCiCount++);
    if (this.effZhanCiCount < knives.length) return;
    this.bPlayedKnifeSound = true;
    this.skill.actor.gameContext.mgrSound_play(CLOSING_SOUNDS[knives.length - 1] ?? CLOSING_SOUNDS[0]);
    this.blows.doOnceSpecialAtk();
  }

  private strikeKnife(index: number): void {
    this.blows.doOnceKnifeAtk(this.showPhase2KnifeInfo[index]);
    this.show(
      { prefab: '2d/animNode/prefab/517_zhan_ci', category: 'EFFECT_FRONT', life: 2.25 },
      72 * index + 60,
    );
    this.skill.controller.cameraSystem.addDitheringInfo(0.05, 5, 30, 5, 30, 10);
  }

  private show(request: EffectRequest, angleDeg = 0): void {
    const { actor, controller } = this.skill;
    const effect = actor.effect({ ...request, pos: controller.getCenterPos() });
    if (!effect) return;
    effect.angle = angleDeg;
    controller.keepAtCenter(effect, LIFT);
  }
}

/*
 * Gathers a gauge and turns a full one into a timed state with more damage. Filling it sets
 * `moHuaTime` and lets the linked talents recover at once, while `bMoHua` follows at the next
 * update, together with the attributes registered under `MO_HUA_PROPERTY`. That update also drives
 * the look: a glow that swells and fades, and two eyes that are opened, carried along and removed.
 */
import { LIFE_EFFECT_MODE, ROLE_SCALE } from '../../../../config/Const';
import type { Actor } from '../../../actors/Actor';
import type { FactorRule } from '../../FactorRule';
import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** Attributes that change with the state are registered as depending on it. */
export const MO_HUA_PROPERTY = 'mohua';

const EYE_SOCKETS = ['leftEye', 'rightEye'];
const EYE_EFFECT = '2d/animNode/prefab/517_moyan_';
/** Below this the figure's glow is put out. */
const FAINT_GLOW = 0.001;

/** Demonise: slashes fill a gauge, and a full one makes the hero a demon for a while. */
export class SkillTalentMoHua extends SkillBase {
  @param(0) damageIncreaseRatio = 0;
  @param(1) duration = 0;
  /** Seconds left. */
  moHuaTime = 0;
  /** Follows `moHuaTime` at the next update. */
  bMoHua = false;
  private eyes: (Actor | undefined)[] = [];

  protected override factors: FactorRule[] = [
    { when: () => this.bMoHua, value: () => this.damageIncreaseRatio },
  ];

  isMoHuaActive(): boolean {
    return this.bMoHua;
  }

  addMoHuaValue(amount: number): void {
    // Amounts that come during the state are dropped, so the gauge is empty when it ends.
    if (this.bMoHua) return;
    this.role.moHuaValue += amount;
    if (this.role.isMoHuaFull) this.enterMoHua();
  }

  enterMoHua(): void {
    // The surplus is lost: 90 and then 30 with a limit of 100 leave 0, not 20.
    this.role.moHuaValue = 0;
    this.moHuaTime = this.duration;
    this.skillOf('SKILL_XIU_LUO')?.immediatelyRecoverHp();
    this.skillOf('SKILL_SHEN_SHENG')?.immediatelyRecover();
    this.playSound('devil');
  }

  override onUpdate(dt: number): void {
    if (this.moHuaTime > 0) this.moHuaTime -= dt;
    this.setMoHua(this.moHuaTime > 0);
    // The state and its attributes are settled before this point; what follows is for the eye
    // alone.
    if (this.actor.bOnlyLogicMain) return;
    this.updateGlow();
    if (!this.bMoHua) this.clearSkillEff();
    // Also in a new room, which takes the effects away, but not the state.
    else if (!this.eyes.length) this.openEyes();
    else this.placeEyes();
  }

  override updateShowBuffParams(): void {
    const { role, bMoHua } = this;
    this.showIcon('mo_hua', {
      bActive: bMoHua,
      rest: bMoHua ? 0 : role.moHuaValue / role.MO_HUA_LIMIT,
      active: this.moHuaTime / this.duration,
    });
  }

  override clearSkillEff(): void {
    for (const eye of this.eyes) eye?.destroy();
    this.eyes.length = 0;
  }

  override destroy(): void {
    // Goes through `setMoHua` so that the dependent attributes are counted again without the
    // state.
    this.setMoHua(false);
    const shader = this.role.demonizeShaderController;
    if (shader) shader.demonizeIntensity = 0;
    super.destroy();
  }

  private setMoHua(bMoHua: boolean): void {
    // Called at each update, so an unchanged state must not mark the attributes again.
    if (bMoHua === this.bMoHua) return;
    this.bMoHua = bMoHua;
    this.actor.markPropertyDirty(MO_HUA_PROPERTY);
  }

  private updateGlow(): void {
    const shader = this.role.demonizeShaderController;
    if (!shader) return;
    const glow = shader.demonizeIntensity;
    // The glow nears 1 in ever smaller steps, 0, 0.02, 0.0396 and so on. Fading takes 15% off at
    // each update, which alone would not come to an end, hence the cut at `FAINT_GLOW`.
    if (this.bMoHua) shader.demonizeIntensity = 0.98 * glow + 0.02;
    else if (glow > 0) shader.demonizeIntensity = glow < FAINT_GLOW ? 0 : 0.85 * glow;
  }

  private openEyes(): void {
    const prefab = EYE_EFFECT + this.eyeColor();
    this.eyes = EYE_SOCKETS.map(() => this.role.effect({ prefab, mode: LIFE_EFFECT_MODE.NONE }));
    this.placeEyes();
  }

  private eyeColor(): string {
    if (this.skillOf('SKILL_XIU_LUO')) return 'purple';
    return this.skillOf('SKILL_SHEN_SHENG') ? 'blue' : 'red';
  }

  private placeEyes(): void {
    const { role, eyes } = this;
    for (let i = 0; i < eyes.length; i++) {
      const { x, y } = role.getSocketNode(EYE_SOCKETS[i]);
      // Multiplying by `forward` mirrors the offset, so the eyes stay on the face when the hero
      // turns round.
      eyes[i]?.setPosition(role.x + x * ROLE_SCALE * role.forward, role.y + y * ROLE_SCALE);
    }
  }
}

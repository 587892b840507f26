import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** Mother-and-child sparks: a spark that flies off leaves a new one beside the hero, once in a while. */
export class SkillBDZiMuHuoHua extends SkillBase {
  @param(0) generateCD = 0;
  bCanGenerate = true;
  passedTime = 0;

  tryGenerateZiMuHuoHua(): void {
    if (!this.bCanGenerate) return;
    this.bCanGenerate = false;
    this.skillOf('SKILL_BD_DIAN_HUO_HUA')?.generateElectricSpark(this.actor);
    this.generateCD ||= 1;
  }

  override onUpdate(dt: number): void {
    if (this.bCanGenerate) return;
    this.passedTime += dt;
    if (this.passedTime < this.generateCD) return;
    this.passedTime = 0;
    this.bCanGenerate = true;
  }
}

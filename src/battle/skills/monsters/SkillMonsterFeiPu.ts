import { type Leap, LeapCast } from './LeapCast';

/** A pounce, whose flight lasts as long at any speed of attack. */
export class SkillMonsterFeiPu extends LeapCast {
  protected readonly row: Leap = {
    clip: 'skill1',
    flight: () => [13 / 30, 19 / 30],
    hitAt: 0.4,
    shape: 'MON_8_SKILL',
    bEndsAlone: true,
  };
  protected override readonly effect = { prefab: 'game/effMonsterAtk/mon_08_skill_d', anim: 'skill' };

  protected override begin(): void {
    if (!this.windUp(this.row.clip)) return;
    this.startMove(this.row.flight(this.skillDuration));
    this.playAtkEff();
  }
}

/*
 * Holds parameters and hands them out when a weapon skill asks. Holder gives two numbers, holding
 * builds a class whose named getters return one of them, and Giver lays the buff named by its
 * parameter on a target. The exported classes choose among these and add a formula where a plain
 * value is not enough.
 */
import type { FightActor } from '../../actors/fight/FightActor';
import { type BuffRequest, ensureBuff } from '../../effects/ensureBuff';
import { param } from '../param';
import { PetSkill } from './PetSkill';

// The pet skills that only wait for their weapon skill to ask. What an answer does is told where it is asked.

class Holder extends PetSkill {
  @param(0) p0 = 0;
  @param(1) p1 = 0;
}

/** A skill with one getter for each parameter that it is asked for. */
function holding<Getter extends string>(getters: Record<Getter, 'p0' | 'p1'>) {
  // A new class for each call, so that the getters of one skill do not land on the prototype of
  // another.
  class Holding extends Holder {}
  for (const [name, field] of Object.entries<'p0' | 'p1'>(getters)) {
    Object.assign(Holding.prototype, {
      [name](this: Holder) {
        // Read at the call, not when the class is built, so the parameters may be set later.
        return this[field];
      },
    });
  }
  // The type checker cannot see methods added by Object.assign, so the cast names them.
  return Holding as new (
    ...args: ConstructorParameters<typeof Holder>
  ) => Holder & Record<Getter, () => number>;
}

/** Its parameter names the entry of a buff. */
class Giver extends PetSkill {
  @param(0) buffEntryId = '';
  protected readonly again: BuffRequest['again'] = 'refresh';

  addDebuff(target: FightActor): void {
    ensureBuff(target, this.buffEntryId, { source: this.actor, again: this.again });
  }
}

export class SkillPetBaiGuiYeXing3 extends holding({ getDurationFactor: 'p0' }) {}
export class SkillPetBaiGuiYeXing5 extends holding({
  getSpawnGhostNumFactor: 'p0',
  getGapTimeFactor: 'p1',
}) {}

export class SkillPetFuWenZhiLi1 extends holding({ getFactor: 'p0' }) {}
export class SkillPetFuWenZhiLi2 extends Giver {}
export class SkillPetFuWenZhiLi5 extends holding({ getFactor: 'p0' }) {}

export class SkillPetGuiYingShan2 extends Giver {}
export class SkillPetGuiYingShan3 extends holding({ getDamageFactor: 'p0' }) {}
export class SkillPetGuiYingShan4 extends holding({ getDamageFactor: 'p0' }) {}
export class SkillPetGuiYingShan5 extends holding({ getFactor: 'p0' }) {}

export class SkillPetLieDiZhan1 extends PetSkill {}
export class SkillPetLieDiZhan2 extends Giver {
  addBuff(): void {
    this.addDebuff(this.actor);
  }
}
export class SkillPetLieDiZhan3 extends holding({ getDamageRatio: 'p1' }) {}
export class SkillPetLieDiZhan4 extends holding({ getDamageRatio: 'p0' }) {}
export class SkillPetLieDiZhan5 extends holding({ getAtkCount: 'p0' }) {}

/**
 * Carries no value: SkillPetShengLongJi1 asks whether it is there and then adds the enemy's
 * toughness to its blasts.
 */
export class SkillPetShengLongJi2 extends PetSkill {}
export class SkillPetShengLongJi3 extends holding({ getDamageRatio: 'p1' }) {}
export class SkillPetShengLongJi4 extends Holder {
  immediatelyRecover(): number {
    return this.actor.ANGER_LIMIT * this.p1;
  }
}

export class SkillPetWuLianZhan1 extends PetSkill {}
export class SkillPetWuLianZhan2 extends Giver {
  protected override readonly again = 'layer';
}
export class SkillPetWuLianZhan3 extends holding({ getDamageRatio: 'p1' }) {}
export class SkillPetWuLianZhan4 extends Holder {
  getDamageRatio(strikeNo: number): number {
    // The first strike gains nothing; with 0.1 the second gains 0.1 and the third 0.2.
    return this.p1 * (strikeNo - 1);
  }
}

import { type ACTOR_CATEGORY, LIFE_EFFECT_MODE } from '../../../config/Const';
import type { Row } from '../../../config/tables';
import type { Actor } from '../Actor';
import type { EffectRequest, SpineEffect } from '../EffectParams';
import type { MainMonsterBase } from './MainMonsterBase';

/** The effects that a monster's prefab row names for each basic attack. A logic-only run shows none. */
export class AttackEffects {
  /** The skeletal effect while it plays; afterwards the pool may have given it to somebody else. */
  private atkSpine: SpineEffect | undefined;
  private readonly atkEffs: Actor[] = [];

  constructor(private readonly monster: MainMonsterBase) {}

  play(): void {
    const { monster } = this;
    const { effPrefabs, effShowDelayTimes } = monster.prefabConfig;
    if (monster.bOnlyLogicMain || !effPrefabs) return;
    for (let i = 0; i < effPrefabs.length; i++) {
      const delayS = effShowDelayTimes?.[i] ?? 0;
      // An effect shown after the attack would stay until the next one.
      const showLate = () => monster.isInAtk() && this.show(i);
      if (delayS > 0) monster.gameContext.callLater(delayS / monster.timeScale, showLate, monster);
      else this.show(i);
    }
  }

  clear(): void {
    this.clearSpine();
    for (const effect of this.atkEffs.splice(0)) effect.destroy();
  }

  private clearSpine(): void {
    const spine = this.atkSpine;
    this.atkSpine = undefined;
    spine?.destroy();
  }

  private show(i: number): void {
    const { monster } = this;
    const { effPrefabs, effPrefabParams, effOnRoles, atkNames } = monster.prefabConfig;
    const followActor = effOnRoles?.[i] ? monster.findEnemy() : monster;
    if (!followActor) return;
    const request = { prefab: effPrefabs[i], followActor, ...readParams(effPrefabParams?.[i]) };
    const anim = atkNames?.[i];
    let effect: Actor | undefined;
    if (anim) {
      this.clearSpine();
      const { RAPID: animSpeed } = monster;
      const onEnd = () => this.clearSpine();
      effect = this.atkSpine = monster.spineEffect({ ...request, anim, loop: false, animSpeed, onEnd });
    } else {
      effect = monster.effect(request);
      if (effect) this.atkEffs.push(effect);
    }
    if (effect) effect.scaleX = monster.forward;
  }
}

function readParams(
  pairs: Row<'monster_prefab_db'>['effPrefabParams'][number] | undefined,
): Pick<EffectRequest, 'category' | 'mode'> {
  const { category, mode } = Object.fromEntries(pairs ?? []);
  return {
    ...(category !== undefined && { category: category as ACTOR_CATEGORY }),
    ...(mode !== undefined && { mode: readMode(mode) }),
  };
}

/** Rows give the mode's name or its number. */
function readMode(mode: string | number): LIFE_EFFECT_MODE {
  const number = Number(mode);
  return (
    Number.isNaN(number) ? LIFE_EFFECT_MODE[mode as keyof typeof LIFE_EFFECT_MODE] : number
  ) as LIFE_EFFECT_MODE;
}

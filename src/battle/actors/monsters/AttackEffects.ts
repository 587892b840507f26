import type { ACTOR_CATEGORY } from '../../../config/Const';
import { LIFE_EFFECT_MODE } from '../../../config/Const';
import type { Row } from '../../../config/tables';
import type { Actor } from '../Actor';
import type { EffectRequest } from '../EffectParams';
import type { MainMonsterBase } from './MainMonsterBase';

/** What a monster's prefab row lets be seen with each basic attack. A logic-only run shows nothing. */
export class AttackEffects {
  private atkSpine: Actor | undefined;
  private atkEff: Actor | undefined;

  constructor(private readonly monster: MainMonsterBase) {}

  play(): void {
    const { monster } = this;
    const { effPrefabs, effShowDelayTimes } = monster.prefabConfig;
    if (monster.bOnlyLogicMain || !effPrefabs) return;
    for (let i = 0; i < effPrefabs.length; i++) {
      const delayS = effShowDelayTimes?.[i] ?? 0;
      if (delayS > 0) monster.gameContext.callLater(delayS / monster.timeScale, () => this.show(i), monster);
      else this.show(i);
    }
  }

  clear(): void {
    this.atkSpine?.destroy();
    this.atkEff?.destroy();
    this.atkSpine = this.atkEff = undefined;
  }

  private show(i: number): void {
    const { monster } = this;
    const { effPrefabs, effPrefabParams, effOnRoles, atkNames } = monster.prefabConfig;
    const followActor = effOnRoles?.[i] ? monster.findEnemy() : monster;
    if (!followActor) return;
    const request = { prefab: effPrefabs[i], followActor, ...readParams(effPrefabParams?.[i]) };
    const anim = atkNames?.[i];
    if (!anim) {
      const effect = monster.effect(request);
      if (effect) effect.scaleX = monster.forward;
      this.atkEff = effect;
      return;
    }
    this.atkSpine?.destroy();
    const spine = monster.spineEffect({
      ...request,
      anim,
      loop: false,
      animSpeed: monster.RAPID,
      onEnd: () => spine?.destroy(),
    });
    if (spine) spine.scaleX = monster.forward;
    this.atkSpine = spine;
  }
}

function readParams(
  pairs: Row<'monster_prefab_db'>['effPrefabParams'][number] | undefined,
): Pick<EffectRequest, 'category' | 'mode'> {
  const { category, mode } = Object.fromEntries(pairs ?? []);
  return {
    ...(category !== undefined && { category: category as ACTOR_CATEGORY }),
    ...(mode !== undefined && { mode: (LIFE_EFFECT_MODE as Record<string, any>)[mode] ?? Number(mode) }),
  };
}

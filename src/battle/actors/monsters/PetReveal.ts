import { LIFE_EFFECT_MODE } from '../../../config/Const';
import { db } from '../../../config/db';
import { type Easing, ueasing } from '../../runtime/ueasing';
import type { Actor } from '../Actor';
import type { NormalMonster } from './NormalMonster';

const SOUL = '2d/animNode/prefab/517_bc_01';
const BURST = '2d/animNode/prefab/517_bc_02';
const HALO = 'game/effect/PetShowBackEff';

const RISE = 200;
const HALO_SCALE = 1.5;
const PET_SCALE = 1.5;

/**
 * A dead boss that held a pet turns into the pet. The times are the same in every run; only a live run shows
 * anything.
 */
export class PetReveal {
  private readonly shown: (Actor | undefined)[] = [];
  private speed = 1;

  constructor(private readonly boss: NormalMonster) {}

  start(): void {
    const { boss } = this;
    // A finishing blow may have slowed time almost to a stop, which would draw the show out for hours.
    this.speed = Math.max(1, boss.controller.timeScale);
    // A control would break the branch off, and its second start would drop the loot again.
    boss.bImmuneControl = true;
    boss.trace('N怪物准备销毁:');
    boss.destroyAllEffect();
    boss.triggerDeadFunc();
    boss.playDeathClip(() => this.turn());
  }

  private turn(): void {
    const { boss, speed } = this;
    boss.trace('N怪物开始销毁:');
    const soul = this.show(SOUL);
    const burst = this.show(BURST);
    if (burst) burst.opacityScale = 0;
    if (soul) this.tween(soul, 1, { y: soul.y + RISE }, ueasing.quadIn);
    boss.gameContext.tweenSystem
      .create(boss)
      .delay(0.9 / speed)
      .call(() => {
        if (burst) burst.opacityScale = 1;
      })
      .to(2 / speed, { opacityScale: 0 })
      .call(() => this.showPet())
      .delay(0.5 / speed)
      .call(() => {
        if (boss._bDestoryed) return;
        boss.trace('N怪物销毁:');
        boss.destroy();
      })
      .start();
  }

  /** Makes an effect that stays where its tween puts it. */
  private show(prefab: string): Actor | undefined {
    const { boss } = this;
    const { x, y } = boss;
    const effect = boss.effect({ prefab, pos: { x, y }, mode: LIFE_EFFECT_MODE.NONE });
    effect?.setPosition(x, y);
    this.shown.push(effect);
    return effect;
  }

  private showPet(): void {
    for (const effect of this.shown) effect?.destroy();
    const { boss } = this;
    const pet = boss.getDropPet();
    if (!pet || boss.bOnlyLogicMain || boss._bDestoryed) return;
    const pos = { x: boss.x, y: boss.y + RISE };
    const prefab = db.get_from_pet_quality_db(pet.param?.quality)?.gameShowEff;
    if (prefab) boss.effect({ prefab, category: 'ROLE', life: 2, pos });
    boss.effect({ prefab: HALO, category: 'EFFECT_BACK', pos })?.setScale(HALO_SCALE, HALO_SCALE);
    const url = db.get_from_pet_star_db(pet.itemId, 0)?.url2;
    if (!url) return;
    const figure = boss.spineEffect({ prefab: url, category: 'ROLE', pos: { x: pos.x, y: pos.y - 20 } });
    if (!figure) return;
    figure.setScale(0, 0);
    this.tween(figure, 0.5, { scaleX: PET_SCALE, scaleY: PET_SCALE }, ueasing.backOut);
  }

  private tween(target: Actor, seconds: number, values: Record<string, number>, easing: Easing): void {
    this.boss.gameContext.tweenSystem
      .create(target)
      .to(seconds / this.speed, values, { easing })
      .start();
  }
}

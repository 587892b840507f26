import type { BTNode } from '../../actors/tree/BTNode';
import { MonsterCast } from './MonsterCast';

/** A roar, after which the monster is stronger and beyond control for good. */
export abstract class RageCast extends MonsterCast {
  bInKuangBao = false;
  /** Whether the time for the rage has come. */
  protected bCanKuangBao = false;

  /** What the rage changes, once the roar is over. */
  protected abstract enterKuangBao(): void;

  override isCanTrigger(): boolean {
    return this.bCanTrigger && this.bCanKuangBao;
  }

  protected steps(): BTNode[] {
    const { monster } = this;
    const roar = () => {
      this.resetCd();
      this.play('anger');
      this.playPlainEffect({
        prefab: '2d/animNode/prefab/517_boss_kuangbao',
        life: 2,
        offsetY: monster.height / 2,
      });
      this.playSound('rage');
    };
    const rage = () => {
      monster.bImmuneControl = true;
      this.enterKuangBao();
      this.finish();
    };
    return [this.once(roar), this.until(0), this.once(rage)];
  }
}

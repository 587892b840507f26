/*
 * Follows the fight time of the boss through the rows of `kuang_bao_phase_db`. Each update adds
 * `dt` and looks at the next row. Phase 0 is entered directly, while a later one raises
 * `bCanKuangBao` and is entered in `enterKuangBao`, which lowers the flag, advances the phase and
 * applies the attributes of its row.
 */
import type { ATTRIBUTE } from '../../../config/Const';
import { db } from '../../../config/db';
import { RageCast } from '../monsters/RageCast';

const CHAOS_GLOW = '2d/materials/spine2dOuterGlow-chaos';

/** The longer the fight, the wilder the boss: each phase of `kuang_bao_phase_db` after the first takes a roar. */
export class skillWBossKuangBao extends RageCast {
  private _curPhase = -1;
  private bFinalPhase = false;
  private totalPassTime = 0;

  /** The phase entered last; 0 is the calm one. */
  get curPhase(): number {
    return this._curPhase;
  }
  set curPhase(phase: number) {
    this._curPhase = phase;
    if (phase <= 0) return;
    this.bInKuangBao = true;
    this.monster.markPropertyDirty('bInKuangBao');
  }

  isInKuangBao(): boolean {
    return this.bInKuangBao;
  }

  override onUpdate(dt: number): void {
    this.totalPassTime += dt;
    this.updateKuangBaoPhase();
  }

  private updateKuangBaoPhase(): void {
    // While a roar is pending no further row is looked up, so `enterKuangBao` enters exactly the
    // phase that asked for it.
    if (this.bCanKuangBao || this.bFinalPhase) return;
    const phase = this.curPhase + 1;
    const row = db.get_from_kuang_bao_phase_db(phase);
    // Without this flag the lookup past the last row would be repeated at each update.
    this.bFinalPhase = !row;
    if (!row || this.totalPassTime < row.kuangBaoTime) return;
    if (row.bChaos) this.turnChaotic();
    if (phase > 0) this.bCanKuangBao = true;
    else this.curPhase = phase;
  }

  private turnChaotic(): void {
    const { monster } = this;
    monster.bChaos = true;
    monster.customMaterialUrl = CHAOS_GLOW;
    monster.resNode?.outlineSkeleton(CHAOS_GLOW);
  }

  protected enterKuangBao(): void {
    this.bCanKuangBao = false;
    this.curPhase++;
    for (const [name, value] of db.get_from_kuang_bao_phase_db(this.curPhase)?.attributes ?? []) {
      this.monster.updateBaseAttribute(name as ATTRIBUTE, value);
    }
  }

  override destroy(): void {
    super.destroy();
    this.monster.markPropertyDirty('bInKuangBao');
  }
}

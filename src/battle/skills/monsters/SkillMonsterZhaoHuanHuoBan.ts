import { GAME_MODE, MAX_SEARCH_RANGE } from '../../../config/Const';
import { db } from '../../../config/db';
import type { Row } from '../../../config/tables';
import type { XY } from '../../../platform/math/points';
import type { FightActor } from '../../actors/fight/FightActor';
import type { BTNode } from '../../actors/tree/BTNode';
import { QVMath } from '../../runtime/QVMath';
import { param } from '../param';
import { MonsterCast } from './MonsterCast';

type Kind = Row<'skill_zhao_huan_db'>;

const MAX_SUMMONS = 8;
/** The side of the square around the camera in which they appear. */
const AREA = 500;
const DRAW = '召唤伙伴';
const TRAINING_STAGE_ID = 1;

/** Calls companions and then raises the shield, if the monster has one. It rests while any summons can be fought. */
export class SkillMonsterZhaoHuanHuoBan extends MonsterCast {
  @param(0) stanceValue = 0;
  @param(1) minNum = 0;
  @param(2) maxNum = 0;
  /** Summons are counted by this name, whoever called them. */
  readonly zhaoHuanMonsterName = 'zhao_huan_monster';
  protected override readonly effect = { prefab: 'game/effMonsterAtk/boss_03_skill2_d', anim: 'skill2' };

  protected override isInPlace(target: FightActor): boolean {
    return super.isInPlace(target) && this.getZhaoHuanNum() === 0;
  }

  override updateTimer(dt: number): void {
    if (this.getZhaoHuanNum() === 0) super.updateTimer(dt);
  }

  getZhaoHuanNum(): number {
    const { controller, monster } = this;
    let count = 0;
    for (const other of controller.enemies.items) {
      if (other.name !== this.zhaoHuanMonsterName || !other.isCanSearch()) continue;
      if (controller.calcFightActorDis(monster, other) < MAX_SEARCH_RANGE) count++;
    }
    return count;
  }

  protected steps(): BTNode[] {
    const begin = () => {
      if (this.windUp('skill2', this.stanceValue)) this.playAtkEff();
    };
    const end = () => {
      this.finish(this.skillOf('SKILL_MONSTER_JUE_DUI_FANG_YU'));
      this.zhaoHuanHuoBan();
    };
    return [this.once(begin), ...this.holdStance(0.5), this.until(0), this.once(end)];
  }

  zhaoHuanHuoBan(): void {
    const { qvMath } = this.monster.gameContext;
    const wanted = qvMath.random_a2b(this.minNum, this.maxNum, 'SkillMonsterZhaoHuanHuoBan.zhaoHuanHuoBan');
    const count = Math.min(wanted, MAX_SUMMONS - this.getZhaoHuanNum());
    if (count <= 0) return;
    const kinds = this.drawKinds(count);
    // Points are drawn for the whole count, also when there are fewer kinds.
    const points = this.generateGridJitteredPoints(count, AREA, AREA);
    for (const [i, kind] of kinds.entries()) this.summon(kind, points[i]);
  }

  /** One for each summons, in the order of their keys. A kind leaves the draw only once it is over its `maxNum`. */
  private drawKinds(count: number): Kind[] {
    const left = Object.values(db.get_skill_zhao_huan_db());
    const drawn: Record<string, Kind[]> = {};
    for (let i = 0; i < count; i++) {
      const kind = this.monster.gameContext.qvMath.RoundTableProbability(left, 'weight', DRAW);
      if (!kind) {
        console.error('召唤伙伴权重配置错误');
        break;
      }
      drawn[kind.id] ??= [];
      if (drawn[kind.id].push(kind) > kind.maxNum) left.splice(left.indexOf(kind), 1);
    }
    return Object.values(drawn).flat();
  }

  /** One point somewhere in each cell of a grid, row by row. */
  generateGridJitteredPoints(count: number, width: number, height: number): XY[] {
    const { qvMath } = this.monster.gameContext;
    const columns = Math.floor(QVMath.sqrt(count));
    const cellWidth = width / columns;
    const cellHeight = height / Math.ceil(count / columns);
    return Array.from({ length: count }, (_, i) => ({
      x: (i % columns) * cellWidth + qvMath.random(DRAW) * cellWidth,
      y: Math.floor(i / columns) * cellHeight + qvMath.random(DRAW) * cellHeight,
    }));
  }

  private summon(kind: Kind, point: XY): void {
    const { controller, monster } = this;
    const { nodePos } = controller.cameraSystem;
    const summoned = controller.addMonster({
      uid: 0,
      category: null,
      id: String(monster.id),
      actorResData: { name: this.zhaoHuanMonsterName, components: [], prefabUrl: kind.prefab },
      x: point.x + nodePos.x - AREA / 2,
      y: point.y + nodePos.y - AREA / 2,
      stageId: controller.MODE === GAME_MODE.FIRING_RANGE ? TRAINING_STAGE_ID : undefined,
    });
    if (!summoned) return;
    summoned.bIsSummoned = true;
    summoned.breakToughnessTime = monster.breakToughnessTime * kind.breakToughnessTimeScale;
    summoned.updateBaseAttribute('DEFENSE', monster.DEFENSE * kind.defenceScale);
    summoned.updateBaseAttribute('ATTACK', monster.ATTACK * kind.atkScale);
    summoned.updateBaseAttribute('HP', monster.HP * kind.hpScale);
    summoned.updateBaseAttribute('EXP', monster.EXP * kind.expScale);
  }
}

import { ATTACK_ATTRIBUTE_TYPE, type ATTRIBUTE, MONSTER_STATE } from '../../../config/Const';
import { db } from '../../../config/db';
import type { Row } from '../../../config/tables';
import type { FightActor } from '../fight/FightActor';
import type { FightParams } from '../fight/FightParams';
import { NormalMonster } from './NormalMonster';

const REACTIONS: Partial<Record<MONSTER_STATE, string>> = {
  [MONSTER_STATE.down]: '打倒',
  [MONSTER_STATE.repel]: '击退',
  [MONSTER_STATE.counter]: '破招',
};

/**
 * The boss of the world-boss mode. Its challenge's phase gives it one pool of hit points, or bars without
 * end, each with attributes of its own: then the fight is for damage.
 */
export class WorldBoss extends NormalMonster {
  bossConfig: Row<'world_boss_db'> | undefined;
  /** The bar now being fought, from 1. */
  curBloodIdx = 1;
  /** Whether the boss has one pool of hit points, which can be emptied, instead of bars without end. */
  bHaveHp = false;
  /** Seconds that the boss has been on the field. */
  allLiveTime = 0;
  curMonsterBloodCfg: Row<'world_boss_blood_db'> | undefined;
  totalDamage = 0;

  protected override findOwnRow(): boolean {
    const { prefabUrl } = this.actorResData!;
    db.foreach_from_world_boss_db((_key, row) => {
      if (row.PREFAB === prefabUrl) this.bossConfig = row;
    });
    if (!this.bossConfig) console.error('world_boss_db has no boss of', prefabUrl);
    return !!this.bossConfig;
  }

  protected override loadMonsterData(): void {
    const { bossConfig, gameContext } = this;
    this.loadPrefabConfig();
    if (bossConfig) {
      this.id = bossConfig.id;
      this.attackAttributeType = ATTACK_ATTRIBUTE_TYPE[bossConfig.elemental] ?? 'NONE';
    }
    this.setFSMState(MONSTER_STATE.go_to_role);
    this.setBaseAttribute(gameContext.mgrWorldBoss_getBossAttibutes(this.id));
    const phase = db.get_from_world_boss_phase_db(gameContext.mgrWorldBoss_curChallengingPhase());
    this.bHaveHp = !!phase?.bHaveHp;
    if (!this.bHaveHp) this.refreshBloodAttributes();
  }

  override loadRes(): void {
    this.actorResData = { name: String(this.id), prefabUrl: this.PREFAB_URL, components: [] };
    super.loadRes();
  }

  protected override getEntryIds(): readonly string[] {
    const { worldBossCurBossEntries = [] } = this.gameContext.playerSnapShot;
    return [...super.getEntryIds(), ...worldBossCurBossEntries.map(String)];
  }

  // Bars.

  getTotalDamage(): number {
    return this.bHaveHp && this.bDead ? this.HP : this.totalDamage;
  }
  addTotalDamage(value: number): void {
    this.totalDamage += value;
  }

  enterNextBlood(): void {
    if (this.bHaveHp) return;
    this.curBloodIdx++;
    this.refreshBloodAttributes();
  }

  override onHpChange(): void {
    if (this.bDead) this.enterNextBlood();
  }

  override revert(): void {
    this.setFSMState(MONSTER_STATE.wait);
    if (this.bDead) this.enterNextBlood();
  }

  /** Beyond the last row, the last one counts for every bar. */
  private refreshBloodAttributes(): void {
    const row = db.get_from_world_boss_blood_db(this.curBloodIdx, true);
    if (row) this.curMonsterBloodCfg = row;
    for (const [name, value] of this.curMonsterBloodCfg?.attributes ?? []) {
      this.updateBaseAttribute(name as ATTRIBUTE, value);
    }
    // A new bar starts full, and directly: effects that weaken healing must not leave it half empty.
    this._hp = this._lastMaxHp = this.HP;
    this.markPropertyDirty('hp');
    if (!(this._hp > 0)) console.error('world_boss_blood_db: no HP for bar', this.curBloodIdx);
  }

  // Hits.

  protected override loseHp({ attackValue = 0 }: FightParams): void {
    this.costHp(attackValue);
  }

  /** A hit goes on through as many bars as it empties, and all of it counts. */
  costHp(value: number): void {
    let left = value;
    while (left > 0 && left >= this.hp) {
      const { hp } = this;
      this.addTotalDamage(hp);
      left -= hp;
      if (this.bHaveHp) {
        this.hp = 0;
        return;
      }
      this.enterNextBlood();
      if (this.bDead) return;
    }
    if (left <= 0) return;
    this.hp -= left;
    this.addTotalDamage(left);
  }

  /**
   * Unlike other monsters, a boss killed by the hit still reacts to it and dies in its next step; the hit's
   * own toughness is taken last.
   */
  protected override answerHit(attacker: FightActor, fightParams: FightParams): void {
    const reaction = this.breakPoise(fightParams);
    const bBroken = this.tryCostToughness(fightParams.toughness ?? 0);
    this.react(bBroken ? MONSTER_STATE.down : reaction, attacker, fightParams);
  }

  protected override react(
    reaction: MONSTER_STATE | undefined,
    attacker: FightActor,
    fightParams: FightParams,
  ): void {
    if (reaction !== undefined) console.log(REACTIONS[reaction]);
    super.react(reaction, attacker, fightParams);
  }

  /** The longer it lives, the less the heroes' defence helps. */
  override update(dt: number): void {
    super.update(dt);
    this.allLiveTime += dt;
    const { worldBossBaseConfig: config } = this.gameContext.playerSnapShot;
    if (!config) return;
    const [start, end] = config.defensiveFactorRange;
    const need = config.maxDefensiveFactorNeedTime;
    const progress = this.allLiveTime < need ? this.allLiveTime / need : 1;
    this.defensiveFactor = start + (end - start) * progress;
  }
}

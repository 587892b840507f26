/*
 * Sorts the battle's fighters by category into bars and drives those bars once a logic step.
 * Ordinary monsters and cursed dolls go through two pooled sets, which take back a bar when its
 * fighter dies or is destroyed. The ally's bar, the player's pointer and the boss bars are made on
 * first need and kept in fields. The overhead bars are moved from here through their update calls,
 * while a boss bar is only handed its boss and redraws itself in its own update.
 */
import { GAME_MODE } from '../../../config/Const';
import type { GComponent } from '../../../platform/toolkit/GComponent';
import type { GLoader } from '../../../platform/toolkit/GLoader';
import type { FightActor } from '../../actors/fight/FightActor';
import type { MonsterBase } from '../../actors/monsters/MonsterBase';
import type { WorldBoss } from '../../actors/monsters/WorldBoss';
import type { GameController } from '../../runtime/GameController';
import type { ActorBarBase } from './ActorBarBase';
import { BarSet } from './BarSet';
import type { BossBarBase } from './BossBarBase';
import { CustomBloodBar } from './CustomBloodBar';
import { CustomBloodBarBoss } from './CustomBloodBarBoss';
import { CustomBloodBarFriend } from './CustomBloodBarFriend';
import { CustomBloodBarPoint } from './CustomBloodBarPoint';
import { CustomBloodBarWorldBoss } from './CustomBloodBarWorldBoss';
import { CustomBloodPointMy } from './CustomBloodPointMy';

/** The children of the battle's screen that hold the bars. */
interface BarPlaces {
  readonly nodeBloodBarRoot: GComponent;
  readonly nodeBossBlood: GComponent;
  readonly loaderBossName: GLoader;
}

/**
 * Lifts the pointer 10 screen units above the place a bar would take; the bar's placing subtracts
 * the offset, because y runs down on the layer.
 */
const POINTER_LIFT = 10;

/** Gives each fighter on the field the bar of its kind. */
export class BloodBars {
  readonly curShowBloodBars: BarSet<MonsterBase, CustomBloodBar>;
  readonly curShowBloodBarPoints: BarSet<FightActor, CustomBloodBarPoint>;
  curShowBloodBarFriend: CustomBloodBarFriend | undefined;
  rolePointer: CustomBloodPointMy | undefined;
  bloodBoss: CustomBloodBarBoss | undefined;
  bloodWorldBoss: CustomBloodBarWorldBoss | undefined;

  constructor(
    private readonly battle: GameController,
    private readonly places: BarPlaces,
  ) {
    this.curShowBloodBars = new BarSet(CustomBloodBar, places.nodeBloodBarRoot);
    this.curShowBloodBarPoints = new BarSet(CustomBloodBarPoint, places.nodeBloodBarRoot);
  }

  /** Once a logic step. Answers whether a boss is on the field. */
  update(dt: number): boolean {
    // Bars are given before the sets are updated, so a new bar is filled and placed within the
    // same step. Giving is repeated each step and does nothing for a fighter that already has one.
    const { battle, curShowBloodBars: bars, curShowBloodBarPoints: pipRows } = this;
    let boss: MonsterBase | undefined;
    for (const monster of battle.getAllShowFightActors()) {
      const { category, prefabConfig } = monster;
      // With several bosses on the field the last one in the list wins. Bosses get no bar over
      // their heads.
      if (category === 'BOSS' || category === 'WORLD_BOSS') boss = monster;
      else if (category !== 'MONSTER' && category !== 'ELITE') continue;
      else if (prefabConfig?.bloodType) pipRows.give(monster);
      else bars.give(monster);
    }
    for (const doll of Object.values(battle.zuZhouWaWaMap)) if (doll) pipRows.give(doll);
    // The pointer is made only along with an ally, since a lone hero needs no telling apart.
    if (battle.roleFriend) {
      this.curShowBloodBarFriend ??= this.pin(new CustomBloodBarFriend(), battle.roleFriend, 0);
      this.rolePointer ??= this.pin(new CustomBloodPointMy(), battle.role, POINTER_LIFT);
    }
    bars.update(dt);
    pipRows.update(dt);
    this.curShowBloodBarFriend?.tryUpdate(dt);
    this.rolePointer?.tryUpdate(dt);
    if (boss) this.showBloodBoss(boss);
    return !!boss;
  }

  destroy(): void {
    this.curShowBloodBars.destroy();
    this.curShowBloodBarPoints.destroy();
  }

  private showBloodBoss(boss: MonsterBase): void {
    this.places.loaderBossName.url = boss.prefabConfig?.bossNameIcon;
    if (boss.category === 'WORLD_BOSS') {
      // The world boss bar is filled once, when it is made; later steps only set the name icon.
      if (this.bloodWorldBoss) return;
      this.bloodWorldBoss = this.hang(new CustomBloodBarWorldBoss());
      this.bloodWorldBoss.fillData(boss as WorldBoss);
    } else if (this.battle.MODE !== GAME_MODE.PLAYER_FIRING_RANGE) {
      this.bloodBoss ??= this.hang(new CustomBloodBarBoss());
      // The bar stays with its boss while that one lives; then a later boss takes it over.
      const bound = this.bloodBoss.fightActor;
      if (!bound || ((bound.bDead || bound._bDestoryed) && !boss.bDead)) this.bloodBoss.fillData(boss);
    }
  }

  private pin<B extends ActorBarBase>(bar: B, hero: FightActor, lift: number): B {
    this.places.nodeBloodBarRoot.addChild(bar).fillData(hero, { x: 0, y: lift });
    return bar;
  }

  private hang<B extends BossBarBase>(bar: B): B {
    // The width is read only after the resources are loaded; minus half of it centres the bar on
    // the parent's origin.
    this.places.nodeBossBlood.addChild(bar).waitResourceLoaded(() => bar.setPosition(-bar.width / 2, 0));
    return bar;
  }
}

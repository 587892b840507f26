/*
 * Takes the place of the battle's screen. On each updateUi it reads the hero, the ally and the
 * shown enemies, then asks for the stage's progress and for an enemy to attack. The answers are
 * dropped, but whatever the reading itself sets off in the battle still happens.
 */
import type { FightActor } from '../../src/battle/actors/fight/FightActor';
import type { BattleHud } from '../../src/battle/runtime/controller/BattleHud';
import type { GameController } from '../../src/battle/runtime/GameController';
import { GComponent } from '../../src/platform/toolkit/GComponent';

/** What the battle's screen looks at: values that come into being when they are first read are among them. */
const READ = [
  'hp',
  'HP',
  'hpRatio',
  'mp',
  'MP',
  'anger',
  'toughness',
  'stanceValue',
  'balanceValue',
  'SPEED',
  'ATTACK',
  'DEFENSE',
];

/** A screen that reads everything it can, and shows nothing. */
export class ReadingHud implements BattleHud {
  curGameSpeedLevel = 1;
  setedMaxGameSpeedLevel = 1;
  setedMaxGameSpeedValue = 1;
  reads = 0;
  private readonly place = new GComponent();

  constructor(readonly battle: GameController) {}

  updateUi(): void {
    this.read(this.battle.role);
    // There may be no ally; read then returns at once.
    this.read(this.battle.roleFriend);
    for (const enemy of this.battle.getAllShowFightActors()) this.read(enemy);
    this.battle.getStageProgress();
    this.battle.findAttackEnemy(this.battle.role, 500);
  }
  getCenter = () => this.place;
  getButtonBag = () => this.place;
  getHurtValueRoot = () => this.place;
  init(): void {}
  initRoleSomeUI(): void {}
  initProp(): void {}
  refreshProp(): void {}
  roleDie(): void {}
  updatesetedMaxGameSpeedValue(): void {}
  playBossWarning(): void {}
  playBossWarningOut(): void {}
  addExp(): void {}
  scaleBag(): void {}

  private read(fighter: FightActor | undefined): void {
    if (!fighter) return;
    // Reflect.get runs getters and accepts names that the type does not declare. Only values that
    // exist are counted, so reads shows whether anything was seen.
    for (const name of READ) if (Reflect.get(fighter, name) !== undefined) this.reads++;
    fighter.getShield();
  }
}

import type { BattleHud } from '../../src/battle/runtime/controller/BattleHud';
import type { GameController } from '../../src/battle/runtime/GameController';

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
];

/** A screen that reads everything it can, and draws nothing. */
export class ReadingHud implements BattleHud {
  battle: GameController | null = null;
  curGameSpeedLevel = 1;
  setedMaxGameSpeedLevel = 1;
  setedMaxGameSpeedValue = 1;
  reads = 0;

  updateUi(): void {
    const { battle } = this;
    if (!battle) return;
    this.read(battle.role);
    for (const enemy of Object.values(battle.enemiesMap)) this.read(enemy);
    battle.getStageProgress();
  }
  getCenter() {
    return { x: 0, y: 0 };
  }
  getButtonBag() {
    return null;
  }
  getHurtValueRoot() {
    return null;
  }
  init(): void {}
  initRoleSomeUI(): void {}
  initProp(): void {}
  refreshProp(): void {}
  roleDie(): void {}
  updatesetedMaxGameSpeedValue(): void {}
  playBossWarning(): void {}
  playBossWarningOut(): void {}
  addExp(): void {}

  private read(fighter: any): void {
    if (!fighter) return;
    for (const name of READ) if (fighter[name] !== undefined) this.reads++;
    fighter.getShield?.();
    fighter.buffSystem?.getShowParams?.();
  }
}

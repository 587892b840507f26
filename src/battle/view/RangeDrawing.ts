/*
 * Draws circles around fighters on a Graphics of its own while one of two debug flags is on. Each
 * call to draw wipes the last picture and draws all circles anew from the fighters' present
 * positions.
 */
import { Graphics } from '../../platform/engine/Graphics';
import { SceneNode } from '../../platform/engine/SceneNode';
import { Color } from '../../platform/math/Color';
import type { FightActor } from '../actors/fight/FightActor';
import type { GameController } from '../runtime/GameController';

const RED = new Color(255, 0, 0, 255);
const GREEN = new Color(0, 255, 0, 255);
const BLUE = new Color(0, 0, 255, 255);

/** Developer tool: how wide fighters are, how far they reach and where they stand. */
export class RangeDrawing {
  private graphics: Graphics | undefined;

  constructor(private readonly battle: GameController) {}

  draw(): void {
    const { gameContext, role, enemies } = this.battle;
    const bRole = gameContext.mgrFiringRange_bDrawRoleRange();
    const bMonsters = gameContext.mgrFiringRange_bDrawMonsterRange();
    // Comes before the flags are checked, so the last circles vanish when both are switched off.
    this.graphics?.clear();
    if (!bRole && !bMonsters) return;
    // The node is created at the first use, so a battle without these flags never gets one.
    this.graphics ??= this.createGraphics();
    if (bRole && role) this.drawFighter(role);
    if (bMonsters)
      for (const enemy of enemies.items) if (enemy.active && enemy.resNode) this.drawFighter(enemy);
  }

  private createGraphics(): Graphics {
    const root = this.battle.root!;
    // A sibling of root on the same layer. Fighters' coordinates are used unchanged, which fits as
    // long as root is neither moved nor scaled.
    const node = new SceneNode('drawRange');
    node.layer = root.layer;
    root.parent?.addChild(node);
    return node.addComponent(Graphics);
  }

  /**
   * Red is half the width, so 60 wide gives a radius of 30. Green is the reach, and blue marks the
   * position.
   */
  private drawFighter({ x, y, width, RANGE }: FightActor): void {
    this.circle(x, y, width / 2, RED, 10);
    this.circle(x, y, RANGE, GREEN, 5);
    this.circle(x, y, 2, BLUE, 5);
  }

  private circle(x: number, y: number, radius: number, color: Color, lineWidth: number): void {
    const graphics = this.graphics!;
    graphics.strokeColor = color;
    graphics.lineWidth = lineWidth;
    graphics.circle(x, y, radius);
    graphics.stroke();
  }
}

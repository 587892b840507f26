/*
 * Ties a chain to the boss's body in two halves: the drawn parts come and go with the installed
 * body, while the logic node is looked up once during loading, after which the chain starts
 * inactive.
 */
import type { XY } from '../../../platform/math/points';
import { drawnPartsOf } from '../../effects/drawnParts';
import { NormalMonster } from './NormalMonster';
import { TieLian } from './TieLian';

const CHAIN = 'tielian';

/** A stage boss with a hook on a chain, which a skill throws. */
export class MonsterBossPig extends NormalMonster {
  tieLian: TieLian | undefined;
  readonly tieLianOffSet: Readonly<XY> = { x: -6, y: -8 };
  readonly tieLianStartPos: XY = { x: 0, y: 0 };

  override loadRes(): void {
    const chain = new TieLian();
    this.tieLian = chain;
    this.loadBody({
      onInstall: () => {
        const parts = drawnPartsOf(this.resNode);
        chain.setDrawnChild(parts?.find(CHAIN), parts?.find(`${CHAIN}/hook`));
      },
      onUninstall: () => chain.setDrawnChild(undefined),
    });
    chain.setLogicChild(this.logicNode?.findChildByName(CHAIN) ?? null);
    chain.active = false;
  }

  /** Where the chain leaves the hand. */
  getTieLianPos(): XY {
    const { x, y } = this.getSocketNode('youshou');
    const { tieLianOffSet: offset, tieLianStartPos: start } = this;
    // The offset is mirrored with the facing: forward 1 gives x - 6, forward -1 gives x + 6, while
    // y takes -8 both ways.
    start.x = x + offset.x * this.forward;
    start.y = y + offset.y;
    return start;
  }
}

/** What the tests of real heroes and real monsters both start from. */
import { ATTACK_SHAPES } from '../../content/battle/attackShapes';
import { mathTables } from '../../content/battle/mathTables';
import { serverData } from '../../content/battle/prefabs';
import { sampleTables } from '../../content/tables/packTables';
import { battleData } from '../../src/battle/runtime/battleData';
import { prepareBattles } from '../../src/battle/runtime/prepareBattles';
import { _AutoExportDb_init } from '../../src/config/db';
import { readTables } from '../../src/config/tableStore';
import { links } from '../../src/core/links';

class EmptyHand {
  readonly curPropIds: string[] = [];
  init(): void {}
  getPropStar(): number {
    return 0;
  }
  setAutoProp(): void {}
  tryUpdate(): void {}
}

/** Fresh tables and battle data of the sample game, which a test may change; heroes get no props. */
export function loadSampleContent(): void {
  readTables(sampleTables());
  _AutoExportDb_init();
  prepareBattles({
    serverData: serverData(),
    mathData: mathTables(),
    attackShapes: ATTACK_SHAPES,
    loadJson: () => {},
  });
  battleData.onUnknownClip = (text) => {
    throw new Error(text);
  };
  links.PropSystem = EmptyHand as never;
}

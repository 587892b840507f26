import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { itemGrid } from '../itemCells';
import { centred, frame, image } from '../kit';
import { COLOR } from '../skin';

const gameBag: PackageForm = {
  name: 'gameBag',
  items: [
    {
      name: 'PanelGameBag',
      size: [652, 640],
      opaque: false,
      children: [
        { ...frame('战利品', [652, 580]), follow: undefined },
        image('well', [30, 66, 592, 484]),
        itemGrid(49, 84, 450),
        {
          name: 'CC_nodeNoneReward',
          box: [126, 200, 400, 190],
          children: [
            image('emptyBag', [140, 0, 120, 120]),
            centred('', '还没有战利品', [0, 140, 400, 48], { color: COLOR.soft }),
          ],
        },
        centred('hint', '点击空白处继续战斗', [126, 600, 400, 40], { fontSize: 26, color: COLOR.soft }),
      ],
    },
  ],
};
export default gameBag;

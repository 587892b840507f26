/*
 * Describes the dialog that explains the fatigue level: a level badge with a progress bar, the
 * current yield, and the rules in words.
 */
import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { dialog, heading, icon, LEFT, label, note, progress, stat, well } from '../kit';
import { column, row } from '../layout';
import { adNote, glowing } from '../shopKit';
import { COLOR } from '../skin';

/**
 * The level, ratio, reward and progress are filled by name. The rules are fixed text, the daily
 * hour 5:00 among them, so they must be edited by hand when the game's rules change. adNote takes
 * two wordings of the same rule, one about adverts and one about crafting.
 */
const shopPhoenixRevenue: PackageForm = {
  name: 'shopPhoenixRevenue',
  items: [
    dialog({ name: 'PanelAdRevenue', title: '疲劳等级', hint: true }, [
      column(
        [glowing(icon('CC_loaderLevel', 140), 180), heading('CC_labelLevel'), progress('CC_progressAds')],
        { gap: 6 },
      ),
      well(
        column(
          [
            stat('当前收益', 'CC_labelRatio'),
            row(
              [
                label('', '每次可得', { ...LEFT, color: COLOR.soft }),
                icon('CC_loaderReward', 44),
                label('CC_labelReward', '', { align: 'right', bold: true, width: 60 }),
              ],
              { gap: 4 },
            ),
          ],
          { gap: 8 },
        ),
      ),
      column(
        [
          adNote('每观看一次任意广告，都能得到火凤印章', '每进行一次任意造物，都能得到火凤印章'),
          note('', '进度满后疲劳加深，收益递减，直至不再赠送'),
          note('', '每天5:00恢复精神'),
        ],
        { gap: 2 },
      ),
    ]),
  ],
};
export default shopPhoenixRevenue;

/*
 * Builds one page-wide ranking row: the rank, an icon, a name stacked above a progress bar, and a
 * small button for viewing. The pieces get their places from row and column, not from fixed boxes.
 */
import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { button, card, icon, LEFT, label, PAGE_WIDTH, progress, SMALL, widget } from '../kit';
import { column, row } from '../layout';

const mainRankRank: PackageForm = {
  name: 'mainRankRank',
  items: [
    widget(
      { name: 'CustomRankChallengeRankItem', width: PAGE_WIDTH },
      card(
        row([
          label('CC_labelRank', '', { width: 64, bold: true }),
          icon('CC_loaderPorgress'),
          column([label('CC_labelName', '', LEFT), progress('CC_progressBar')], { gap: 4 }),
          button('CC_buttonCheck', '查看', SMALL),
        ]),
      ),
    ),
  ],
};
export default mainRankRank;

/*
 * Builds the task strip for the fight: a title, a progress bar and a word that the 'state'
 * controller switches between under way and finished.
 */
import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { card, DIALOG_WIDTH, LEFT, label, progress, widget } from '../kit';
import { byPage, row, sized } from '../layout';
import { COLOR } from '../skin';

/**
 * Both words get the same width, 80, so they take equal room in the row whichever page shows.
 */
const status = (words: string, color: string) => label('', words, { width: 80, fontSize: 24, color });

const mainFight: PackageForm = {
  name: 'mainFight',
  items: [
    widget(
      { name: 'CustomMainTask', width: DIALOG_WIDTH },
      card(
        row([
          label('CC_labelTitle', '', { ...LEFT, bold: true }),
          sized(progress('CC_progressBar', 'Green'), { width: 160 }),
          byPage('state', {
            executing: status('进行中', COLOR.soft),
            finished: status('已完成', COLOR.green),
          }),
        ]),
      ),
    ),
  ],
};
export default mainFight;

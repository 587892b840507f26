/*
 * Binds the labels, the loader, the progress bar and the button of a challenge row to its layout.
 * Nothing in the class fills them with data, and a click on the button just writes a line to the
 * console.
 */
import { GButton } from '../../platform/toolkit/GButton';
import { GLoader } from '../../platform/toolkit/GLoader';
import { GTextField } from '../../platform/toolkit/GTextField';
import { GProgressBar } from '../../ui/controls/GProgressBar';
import { bound, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';

/** A row for a leaderboard of challenges, which the game does not have. */
@view
export class CustomRankChallengeRankItem extends bound(
  CustomComponentBase,
  'ui://mainRankRank/CustomRankChallengeRankItem',
  {
    CC_labelName: GTextField,
    CC_labelRank: GTextField,
    CC_loaderPorgress: GLoader,
    CC_progressBar: GProgressBar,
    CC_buttonCheck: [GButton, 'onClickButtonCheck'],
  },
) {
  onClickButtonCheck(): void {
    console.log('CustomRankChallengeRankItem.onClickButtonCheck');
  }
}

/*
 * Ties a plain component to its layout and adds no behaviour.
 */
import { bound, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';

@view
export class CustomRankChallengeItem extends bound(
  CustomComponentBase,
  'ui://mainRank/CustomRankChallengeItem',
) {}

/*
 * Builds a scrolling row of channel entries, along with three button components that stand in it.
 * ENTRIES fixes the order, and the component at the end puts each entry into one row group, which
 * sets them side by side.
 */
import type { ChildForm, ComponentForm, PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { badgeOf, captionOf, ENTRY, slotOf } from '../channelEntries';

const GAP = 5;

const entryButton = (name: string, picture: string, words: string, badgeName = ''): ComponentForm => ({
  name: `CustomMain${name}Button`,
  size: ENTRY,
  pivot: [0.5, 0.5],
  children: [badgeOf(badgeName, picture), captionOf(words)],
});

/** What earns the player something comes first. */
const ENTRIES: ChildForm[] = [
  slotOf('launch_reward'),
  slotOf('shortcut'),
  { name: 'CC_buttonSubscribe', src: 'ui://main/CustomMainSubscribeButton' },
  ...['video_recorder', 'link_share', 'subscribe', 'subscribe2', 'join_qq_group'].map((id) => slotOf(id)),
  { name: 'CC_buttonJoinGroup', src: 'ui://main/CustomMainJoinGroupButton' },
  { name: 'CC_buttonCustomService', src: 'ui://main/CustomMainServiceButton' },
  ...[
    'jump_game_reward',
    'jump_game_single',
    'channel_more_game_list',
    'more_game_box',
    'leisure',
    'qv_more_game',
  ].map((id) => slotOf(id)),
];

/**
 * The view is as wide as seven entries and eight gaps of 5, so the sixteen entries together
 * overflow it and scroll. They all start from the same box because the group gives them their
 * places.
 */
const mainChannel: PackageForm = {
  name: 'main',
  dependencies: ['channel'],
  items: [
    entryButton('JoinGroup', 'people', '官方群'),
    entryButton('Service', 'service', '客服'),
    entryButton('Subscribe', 'bell', '订阅有礼', 'CC_buttonSubscribe'),
    {
      name: 'CustomMainChannel',
      size: [7 * (ENTRY[0] + GAP) + GAP, ENTRY[1]],
      scroll: { type: 'horizontal', bars: 'hidden' },
      children: [
        { name: 'CC_groupButtons', kind: 'group', layout: 'row', gap: GAP, box: [GAP, 0] },
        ...ENTRIES.map(
          (entry): ChildForm => ({ ...entry, group: 'CC_groupButtons', box: [GAP, 0, ...ENTRY] }),
        ),
      ],
    },
  ],
};
export default mainChannel;

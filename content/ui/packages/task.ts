/*
 * Lays out the task detail dialog, in which the page of the 'state' controller, Executing or
 * Finished, decides whether the go button or the claim button stands under the rewards.
 */
import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { button, dialog, itemStrip, paragraph, section, well } from '../kit';
import { byPage } from '../layout';

const task: PackageForm = {
  name: 'task',
  items: [
    dialog({ name: 'PanelTask', title: '任务详情', close: 'CC_buttonClose' }, [
      well(paragraph('CC_labelContent', '', 2)),
      section('任务奖励'),
      itemStrip('CC_listRewards'),
      byPage('state', {
        Executing: button('CC_buttonGo', '前往'),
        Finished: button('CC_buttonObtain', '领取', { key: 'Green' }),
      }),
    ]),
  ],
};
export default task;

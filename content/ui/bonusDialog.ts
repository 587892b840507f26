import type { ComponentForm } from '../../src/platform/toolkit/PackageForm';
import { dialog, grid, note, nothing, well } from './kit';
import { layers } from './layout';

/** Its view makes it as high as its rows need. */
export const bonusDialog = (name: string, title: string, rule: string, empty: string): ComponentForm =>
  dialog({ name, title, hint: true, height: 460 }, [
    well(
      layers([grid('CC_list', 'ui://roleSkin/CustomRoleSkinAtt'), nothing('CC_nodeEmpty', empty)], {
        width: undefined,
        height: undefined,
      }),
    ),
    note('', rule),
  ]);

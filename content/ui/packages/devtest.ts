/*
 * Builds two test dialogs, one for loading and swapping icons, prefabs and skeletons, the other
 * for trying out a text atlas. Both offer empty named nodes for content to be attached at run
 * time.
 */
import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { button, dialog, icon, well } from '../kit';
import { piece, row, table } from '../layout';

const CLOSE = 'CC_buttonClose';
/**
 * An empty square without a picture; the fixed side keeps its room in the layout while nothing is
 * attached.
 */
const holder = (name: string, side: number) => piece({ name, width: side, height: side, children: [] });

const devtest: PackageForm = {
  name: 'devtest',
  items: [
    dialog({ name: 'PanelTestAssetsRelease', title: '资源释放', close: CLOSE }, [
      well(row([icon('CC_loaderIcon', 160), icon('CC_fire1', 160), holder('CC_nodePrefab', 160)])),
      table(2, [
        button('CC_buttonChange', '加载图标'),
        button('CC_buttonChangePrefab', '更换预制', { key: 'Dark' }),
        button('CC_buttonLoadSkeleton', '添加骨骼'),
        button('CC_buttonChangeSkeleton', '显隐骨骼'),
      ]),
    ]),
    dialog(
      {
        name: 'PanelTestLabelAtlas',
        title: '文字图集',
        titleName: 'CC_labelTitle',
        close: CLOSE,
      },
      [well(holder('CC_nodeAtlasRoot', 536))],
    ),
  ],
};
export default devtest;

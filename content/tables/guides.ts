import type { TableRows } from '../../src/config/tableDocument';

export const guideTables: TableRows = {
  guide_db: {
    1: [
      {
        step: 1,
        desc: '欢迎',
        startEvents: ['event://PanelMain/open'],
        completeEvents: ['event://PanelGuide/mask/click'],
        maskType: 2,
        guideType: 0,
        tipContent: '前路还长，准备好继续冒险了吗？',
        tipOffset: [0, -220],
      },
      {
        step: 2,
        desc: '出发',
        completeEvents: ['event://PanelMain/buttonFighting/click'],
        maskType: 1,
        guideType: 1,
        nodeUrls: ['view://PanelMain/buttonFighting'],
        tipContent: '点这里出发',
        tipDir: 'top',
        bManualMarkComplete: true,
      },
    ],
    130: [
      {
        step: 1,
        desc: '打开道具',
        completeEvents: ['event://PanelMain/buttonProp/click'],
        maskType: 1,
        guideType: 1,
        nodeUrls: ['view://PanelMain/buttonProp'],
        tipContent: '在这里装配道具',
        tipDir: 'top',
      },
    ],
    190: [
      {
        step: 1,
        desc: '战斗中使用道具',
        completeEvents: ['event://CustomProps/propGuide'],
        maskType: 1,
        guideType: 1,
        nodeUrls: ['view://CustomProps/buttonProp1'],
        tipContent: '点击道具即可使用',
        tipDir: 'top',
      },
    ],
    220: [
      {
        step: 1,
        desc: '一键分解',
        completeEvents: ['event://CustomMainRolePage/buttonBreakDown/click'],
        maskType: 1,
        guideType: 1,
        nodeUrls: ['view://CustomMainRolePage/buttonBreakDown'],
        tipContent: '用不上的装备可以分解成材料',
        tipDir: 'top',
      },
    ],
  },
};

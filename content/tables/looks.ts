import type { TableRows } from '../../src/config/tableDocument';

export const lookTables: TableRows = {
  role_skin_db: {
    skin_1: {
      name: '行者布衣',
      quality: 2,
      icon: '2d/icon/skin/skin_1',
      clothingIds: ['skin_1'],
      bigClothingIds: ['skin_1'],
      zjmClothingIds: ['skin_1'],
      desc: '山野行路人的衣裳。',
      maxAmount: 1,
      attributeArr: [['HP', 50]],
      skinIcon: '2d/icon/skin/skin_1',
      skinQuality: 1,
      access: [['LOTTERY', 'SKIN']],
    },
    skin_2: {
      name: '赤霄战甲',
      quality: 4,
      icon: '2d/icon/skin/skin_2',
      clothingIds: ['skin_2'],
      bigClothingIds: ['skin_2'],
      zjmClothingIds: ['skin_2'],
      effHub: ['game/effSkin/skin_2'],
      effFront: 'game/effSkin/skin_2_front',
      desc: '传说中剑豪的战甲。',
      maxAmount: 1,
      attributeArr: [
        ['HP', 200],
        ['ATTACK', 20],
      ],
      skinIcon: '2d/icon/skin/skin_2',
      skinQuality: 3,
      access: [['LOTTERY', 'SKIN']],
    },
  },
  title_db: {
    2999: { name: '无名之辈', quality: 1, icon: '2d/icon/title/title2999', defaultAmount: 1 },
    3001: { name: '斩妖人', quality: 3, icon: '2d/icon/title/title3001', attributes: [['ATTACK', 10]] },
  },
  head_frame_db: {
    3999: { name: '木框', quality: 1, icon: '2d/icon/headerFrame/headerFrame3999', defaultAmount: 1 },
    4001: { name: '金框', quality: 4, icon: '2d/icon/headerFrame/headerFrame4001' },
  },
  head_spr_db: {
    touxiang_999: { name: '旅人', quality: 1, icon: '2d/icon/header/touxiang_999', defaultAmount: 1 },
    touxiang_1000: { name: '渠道头像', quality: 1, icon: '2d/icon/header/touxiang_1000', defaultAmount: 1 },
    touxiang_1: {
      name: '剑客',
      quality: 2,
      icon: '2d/icon/header/touxiang_1',
      unlockCondition: 'ROLE_LEVEL>=10',
    },
  },
};

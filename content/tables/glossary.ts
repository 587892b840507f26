import type { TableEntry } from '../../src/config/DataBase';
import type { TableRows } from '../../src/config/tableDocument';
import type { TableDocument } from '../../src/config/tableStore';
import type { TableName } from '../../src/config/tables';
import { descOf } from './entries';

/** What a player may want explained. The explanation of an entry follows its figures. */
const WORDS: Readonly<Record<string, readonly [name: string, desc: string]>> = {
  mo_wu: ['魔物', '被邪气侵染的野兽，常成群结队。'],

  // What befalls a fighter.
  yi_chang: ['异常状态', '灼烧、中毒、冻伤与感电的统称。带有属性的攻击，有几率留下对应的一种。'],
  zhuo_shao: ['灼烧', descOf('DebuffBurn')],
  zhong_du: ['中毒', descOf('DebuffPoisoning')],
  dong_shang: ['冻伤', descOf('DebuffFrostbite')],
  gan_dian: ['感电', descOf('DebuffElectrify')],
  dong_jie: ['冻结', '被冰封住，无法行动。破冰时，再受到冻结期间所受伤害的一部分。'],
  shi_hua: ['石化', '化为石头，无法行动。'],
  ma_bi: ['麻痹', '浑身发麻，无法行动。'],
  xuan_yun: ['眩晕', '头晕目眩，无法行动。'],
  ren_xing: ['韧性', '受到攻击时减少。敌人的韧性耗尽就会倒地，倒地时受到的伤害提高。'],

  // What the hero fights with.
  hu_dun: ['护盾', '代替生命承受伤害，直到耗尽。护盾的总量不超过生命上限。'],
  fa_li: ['法力', '使用道具时消耗，在战斗中不断恢复。'],
  nu_qi: ['怒气', '攻击时积攒，攒满后施展居合斩或双刀流。学会武魂解放后，也能施放武器技能。'],
  qi_ren: ['气刃', descOf('SkillTalentQiRen')],
  mo_hua: ['魔化', descOf('SkillTalentMoHua')],
  shi_po: ['识破', descOf('SkillTalentShiPo')],

  // What the cores and their runes bring.
  lei_ji: ['雷击', '落在敌人身上的闪电，造成雷电伤害。惊雷核心使普攻有几率召来雷击。'],
  hong_lei: ['轰雷', '符文“轰雷”使雷击有几率化为轰雷，伤害大幅提高。'],
  lei_bao: ['终极雷暴', '符文“终极雷暴”使轰雷有几率消耗狂雷，化为伤害更高的雷暴。'],
  kuang_lei: ['狂雷', '狂雷核心积攒的能量：雷击与电火花命中时增加。狂雷越多，雷电伤害越高。'],
  dian_huo_hua: ['电火花', '落在地上的火花。踩中它，它就飞向敌人，造成雷电伤害。'],
  wen_yi: ['瘟疫光环', '瘟疫核心在英雄身周展开的光环，使其中的敌人不断中毒。'],
  ran_bao: ['燃爆', descOf('SkillBDRanBao')],

  // What the souls bring.
  long_hun: ['龙魂', '武魂“炎龙”的能量，由普通攻击积攒，攒满后可以龙魂附身。'],
  fu_shen: ['龙魂附身', '炎龙现身相助，普通攻击附带火焰，火焰伤害提高。结束时施展神龙之罚。'],
  long_wei: ['龙威', `敌人${descOf('DebuffLongWei1')}`],
  sheng_long: ['神龙之罚', '武魂“炎龙”的奥义：炎龙腾空而起，扑向一片敌人，造成火焰伤害。'],
  yao_zhan: ['妖狐绯斩', '武魂“妖刀”的奥义：时间凝滞，对画面内所有敌人造成雷电伤害。'],
  zhan_yin: ['斩印', `敌人${descOf('DebuffZhan')}`],
  mie_yin: ['灭印', `敌人${descOf('DebuffMie')}`],
};

/** The tables whose descriptions have these words marked. */
const DESCRIBED: readonly TableName[] = [
  'entry',
  'weapon_skill_db',
  'rune_db',
  'role_core_db',
  'talent_db',
  'wuhun_db',
  'wuhun_suo_db',
  'wuhun_talent_db',
  'prop_star_db',
  'pet_ge_db',
  'pet_element_base_db',
  'pet_element_combo_db',
  'world_boss_entry_db',
  'stage_db',
];
const DESCRIPTION = /^(desc|skillDesc\d?)$/;

const idOf = new Map(Object.entries(WORDS).map(([id, [name]]) => [name, id]));
/** A word in colour is a heading. Of two words that begin alike, the longer one is meant. */
const FOUND = new RegExp(
  ['\\[color=.*?\\[/color\\]', ...[...idOf.keys()].sort((a, b) => b.length - a.length)].join('|'),
  'g',
);

export const glossaryTables: TableRows = {
  entry_desc_db: Object.fromEntries(Object.entries(WORDS).map(([id, [name, desc]]) => [id, { name, desc }])),
};

/** Marks each word where a text first has it, unless the text itself explains it. */
export function markWords(text: string): string {
  const met = new Set<string>();
  return text.replace(FOUND, (name, at: number) => {
    const id = idOf.get(name);
    if (!id || met.has(name)) return name;
    met.add(name);
    const bExplained = text[at + name.length] === '：' || text === WORDS[id][1];
    return bExplained ? name : `<u>${id}</u>`;
  });
}

/** Marks the words in all that describes skills, runes, gear, props and talents. */
export function markDescriptions(document: TableDocument): void {
  const mark = (rows: object): void => {
    for (const [key, value] of Object.entries(rows)) {
      if (typeof value === 'string' && DESCRIPTION.test(key))
        Object.assign(rows, { [key]: markWords(value) });
      else if (value && typeof value === 'object' && !Array.isArray(value)) mark(value);
    }
  };
  for (const table of DESCRIBED) mark((document[table] as TableEntry).datas);
}

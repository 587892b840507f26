import { ENTRY_ID } from '../../src/config/ids/ENTRY_ID';
import { ENTRY_LOGIC_ID } from '../../src/config/ids/ENTRY_LOGIC_ID';
import type { TableRows } from '../../src/config/tableDocument';
import { formatTemplateString } from '../../src/core/helpers/format';
import { CORES, coreSkillId, RUNE_QUALITIES } from '../cores';
import { iconName, SAMPLE_ENTRIES, SKILL_ICON_FOLDER } from '../SampleEntry';

/** Entries whose logic has another name than they have. */
const LOGICS: Readonly<Record<string, string>> = {
  DebuffAcidSlow: 'DEBUFF_SLOW',
  DebuffFengBaoReduceSpeed: 'DEBUFF_SLOW',
  DebuffFengBaoReduceRapid: 'DEBUFF_REDUCE_RAPID',
  DebuffElectricalResistanceAbnormal: 'DEBUFF_ELECTRIC_RESISTANCE_ABNORMAL',
  DebuffBaiGuiYeXingReduceAttDef: 'DEBUFF_MI_MANG',
  buffGuWuSpeed: 'BUFF_NORMAL_ATTRIBUTE',
  buffGuWuDamage: 'BUFF_NORMAL_ATTRIBUTE',
  buffGuWuRecover: 'BUFF_RECOVER_HP',
  SkillMonsterPenSheZiBaoMoGu: 'SKILL_MONSTER_PEN_SHE_ZI_BAO',
  SkillMonsterPenSheZiBaoZhiZhu: 'SKILL_MONSTER_PEN_SHE_ZI_BAO',
  SkillMonsterXuLiXiaZhan: 'SKILL_MONSTER_XU_XIA_ZHAN',
  SkillMonsterZaDi: 'SKILL_MONSTER_ZHA_DI',
  // The highest resonances do what the third does, with figures of their own.
  ...Object.fromEntries(
    ['Bing', 'Du', 'Huo', 'Lei', 'Wu'].flatMap((element) =>
      [4, 5].map((tier) => [`SkillGongMing${element}${tier}`, `SKILL_GONG_MING_${element.toUpperCase()}3`]),
    ),
  ),
};

/** Classes whose name does not follow from their logic's. */
const SCRIPTS: Readonly<Record<string, string>> = {
  DEBUFF_ELECTRIC_RESISTANCE_ABNORMAL: 'DebuffElectricalResistanceAbnormal',
  DEBUFF_MI_MANG: 'DebuffBaiGuiYeXingReduceAttDef',
  SKILL_MONSTER_XU_XIA_ZHAN: 'SkillMonsterXuLiXiaZhan',
  SKILL_MONSTER_ZHA_DI: 'SkillMonsterZaDi',
};

/**
 * "SkillBDCanDu8" is the eighth level of "SkillBDCanDu". "SkillPetChiHuan2_4" is the second of "SkillPetChiHuan" for
 * a pet of four stars, each of which adds a fifth of a level.
 */
function levelOf(id: string): { stem: string; level: number } {
  const [, stem = id, level = 1, stars = 0] = /^(.*?)(?:_?lv)?(\d+)(?:_(\d+))?$/i.exec(id) ?? [];
  return { stem, level: Number(level) + Number(stars) / 5 };
}

/** The key of the sample entry that describes an id. */
export function sampleKeyOf(id: string): string {
  return Object.hasOwn(SAMPLE_ENTRIES, id) ? id : levelOf(id).stem;
}

function paramsOf(id: string): string[] {
  const { params = [] } = SAMPLE_ENTRIES[sampleKeyOf(id)] ?? {};
  return (typeof params === 'function' ? params(levelOf(id).level) : params).map(text);
}

/** A description with the figures of the entry's level: the screens show a table's text as it stands. */
export function descOf(id: string): string {
  const params = paramsOf(id);
  const desc = formatTemplateString(SAMPLE_ENTRIES[sampleKeyOf(id)]?.desc ?? '', params);
  return desc.replace(/\{d(\d+)\}/g, (_, number: string) => descOf(params[Number(number) - 1]));
}

function upperSnake(id: string): string {
  const words = id.replace('BD', 'Bd').replace('WBoss', 'Wboss').replace('SkillTalent', 'Skill');
  return words.replace(/(?<=.)(?=[A-Z])/g, '_').toUpperCase();
}

function logicOf(id: string): { logic: string; script: string } {
  const { stem } = levelOf(id);
  const known = LOGICS[id] ?? LOGICS[stem];
  if (known) return { logic: known, script: SCRIPTS[known] ?? camel(known) };
  // Some logics are numbered themselves: "SKILL_PET_SHENG_LONG_JI3", "SKILL_WU_HUN_LONG_XI_TALENT1".
  const numbered = id.replace(/_lv\d+$/, '');
  const script = Object.hasOwn(ENTRY_LOGIC_ID, upperSnake(numbered)) ? numbered : stem;
  return { logic: upperSnake(script), script };
}

function camel(logic: string): string {
  return logic.toLowerCase().replace(/(?:^|_)(.)/g, (_, letter: string) => letter.toUpperCase());
}

const runeSkills = Object.values(CORES).flatMap(({ runes }) =>
  runes.flatMap((rune) => RUNE_QUALITIES.map((quality) => coreSkillId(rune) + quality)),
);
const named = new Set([...Object.keys(ENTRY_ID), ...runeSkills]);
const described = new Set([...named].map(sampleKeyOf));
const ids = [...named, ...Object.keys(SAMPLE_ENTRIES).filter((id) => !described.has(id))];
const scripts = new Map(Object.keys(ENTRY_LOGIC_ID).map((logic) => [logic, SCRIPTS[logic] ?? camel(logic)]));
const preloads = new Map<string, string[]>();
for (const id of ids) {
  const { logic, script } = logicOf(id);
  scripts.set(logic, script);
  const preload = SAMPLE_ENTRIES[sampleKeyOf(id)]?.preload;
  if (preload) preloads.set(logic, [...preload]);
}

/** The sandbox offers the first level of each core's skill, and of each rune, which needs that skill. */
const firstLevelOf = (skill: string) => ids.find((id) => levelOf(id).stem === `SkillBD${skill}`);
const IN_SANDBOX = new Map(
  Object.values(CORES).flatMap(({ skill, runes }) =>
    [skill, ...runes].map((one) => [
      firstLevelOf(one),
      { bShowInFiring: true, ...(one !== skill && { preEntryId: firstLevelOf(skill) }) },
    ]),
  ),
);

export const entryTables: TableRows = {
  entry: Object.fromEntries(
    ids.map((id, i) => {
      const { icon, preload: _, ...entry } = SAMPLE_ENTRIES[sampleKeyOf(id)] ?? {};
      const { logic } = logicOf(id);
      // Fighters hold their objects in the order of these keys. Some are numbers, which come before all
      // words.
      const uuid = i % 4 === 0 ? String(900000 + i) : id;
      return [
        id,
        {
          uuid,
          logic,
          ...entry,
          ...IN_SANDBOX.get(id),
          desc: descOf(id),
          icon: icon ? `${SKILL_ICON_FOLDER}/${iconName(icon)}` : '',
          params: paramsOf(id),
        },
      ];
    }),
  ),
  entry_logic: Object.fromEntries(
    [...scripts].map(([logic, script]) => [
      logic,
      {
        category: 'RUNTIME' as const,
        runtimeCategory: /^(DE)?BUFF_/.test(logic) ? 'BUFF' : 'SKILL',
        script,
        preloadPrefabs: preloads.get(logic) ?? [],
      },
    ]),
  ),
};

/** Without the tail that sums of fractions leave. */
function text(value: string | number): string {
  return typeof value === 'number' ? String(Math.round(value * 1e4) / 1e4) : value;
}

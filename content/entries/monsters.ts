/*
 * Describes the special moves of monsters and the buffs they hand out, and finishes each entry
 * with an icon and the art to load ahead. The moves are first written as short calls that pack a
 * name, a text, a pair of times and a list of numbers into an entry. When the module loads, a
 * second pass runs over that table, picks the icon from words in the id and looks up the move's
 * effects by the id without its prefix. The finished table is what other modules import, so icons
 * and art need no hand-written fields here.
 */
import { EFFECTS_OF_SKILLS, THREAT } from '../art/effects/monsters';
import type { SampleEntries, SampleEntry, SkillIcon } from '../SampleEntry';
import { heavy } from '../tables/blows';

/** Multiplies the cooldowns below: heavy blows are rare enough to save a card for each. */
const REST = 1.7;

/** A monster's skill has no levels. The times are its cooldown and the wait before its first use. */
const skill = (
  name: string,
  desc: string,
  [CD, firstCD]: readonly number[] = [],
  params: SampleEntry['params'] = [],
): SampleEntry => ({ name, desc, params, ...(CD && { CD: CD * REST, firstCD }) });

/**
 * Only the cooldown is stretched by REST, never the first wait: [6, 0.5] becomes a CD of about
 * 10.2 with a firstCD of 0.5. An empty pair adds neither field, while [5, 0] keeps its first wait
 * of 0, because only CD is tested. Params are read by position, so a number put in front of
 * heavy(...) would make the placeholder in the text point at the wrong value. The buff names
 * listed for SkillMonsterGuWu must match the first three keys.
 */
const ENTRIES: SampleEntries = {
  buffGuWuSpeed: { name: '鼓舞·疾行', desc: '{m3}秒内移动速度提高{p2}。', params: ['SPEED', 0.5, 8, 1] },
  buffGuWuDamage: { name: '鼓舞·强攻', desc: '{m3}秒内攻击提高{p2}。', params: ['ATTACK', 0.3, 8, 1] },
  buffGuWuRecover: { name: '鼓舞·复苏', desc: '{m2}秒内每秒恢复已损生命的{p1}。', params: [0.08, 8] },

  // Charges: distance and angle to begin, factor, way behind the enemy, speed, seconds down, throw, rest, crouch.
  SkillMonsterChongFengShaChe: skill(
    '冲锋',
    '冲向敌人将其撞飞，造成{p3}伤害。',
    [10, 4],
    [600, 30, heavy(1.3), 60, 700, 0.4, 260, 0, 0.6],
  ),
  SkillMonsterChongFengZiTai: skill(
    '埋头猛冲',
    '埋头撞飞敌人，造成{p3}伤害，随后自己摔倒。',
    [10, 1],
    [650, 25, heavy(1.4), 260, 650, 0.4, 60, 1.5, 0.6],
  ),
  SkillMonsterQianCiShaChe: skill(
    '穿身突刺',
    '疾速刺穿敌人，造成{p3}伤害。',
    [8, 4],
    [550, 25, heavy(1.5), 240, 900, 0, 0, 0, 0.6],
  ),
  SkillMonsterRouDanChongJi: skill(
    '肉弹冲击',
    '用肚皮撞飞敌人，造成{p3}伤害，随后喘息{m8}秒。',
    [14, 6],
    [600, 30, heavy(1.5), 360, 650, 1.2, 40, 0.5, 0.6],
  ),
  SkillMonsterGunDongChongJi: skill(
    '滚动冲击',
    '蜷身来回滚动{m3}次，撞飞敌人并造成{p1}伤害。',
    [15, 6],
    [heavy(1.2), 650, 3, 600, 30, 180],
  ),

  // Leaps: factor, least and greatest distance.
  SkillMonsterFeiPu: skill('飞扑', '扑向敌人，造成{p1}伤害。', [6, 0.5], [heavy(1.2), 60, 420]),
  SkillMonsterFeiXieChuoDi: skill('飞蝎戳地', '跃起以毒尾戳地，造成{p1}伤害。', [7, 1], [heavy(1.5), 0, 450]),
  SkillMonsterShuangShouTiaoChui: skill(
    '双拳跳锤',
    '跃起以双拳砸地，造成{p1}伤害。',
    [8, 1],
    [heavy(1.7), 0, 480],
  ),
  SkillMonsterTiaoChui: skill('跳锤', '跃起挥锤砸地，造成{p1}伤害。', [8, 3], [heavy(1.5), 120, 420]),
  SkillMonsterTiaoPi: skill('跳劈', '跃起劈向敌人，造成{p1}伤害。', [11, 1], [heavy(1.6), 0, 600]),
  SkillMonsterZaDi: skill('砸地', '蓄力后瞬间近身砸地，造成{p1}伤害。', [7, 2], [heavy(1.6), 0, 320]),
  SkillMonsterHouTiaoChongCi: skill(
    '后跳冲刺',
    '向后跳开再猛然突进，造成{p2}伤害。',
    [12, 9],
    [0, heavy(1.7)],
  ),
  SkillMonsterHouTiaoHuoQiu: skill(
    '后跳火球',
    '向后跳开并吐出火球，造成{p2}伤害。',
    [10, 2],
    [0, heavy(1.6)],
  ),
  SkillMonsterGaoKongShiZiZhan: skill(
    '高空十字斩',
    '跃上高空后落下十字斩，造成{p1}伤害。',
    [9, 3],
    [heavy(1.6), 40, 400],
  ),

  // Strikes: mostly factor and stance.
  SkillMonsterChuiDiYanTu: skill('捶地岩突', '捶地唤出一列岩刺，造成{p1}伤害。', [8, 2], [heavy(1.6), 520]),
  SkillMonsterDaLiTaiTi: skill('大力抬踢', '抬腿猛踢，造成{p1}伤害。', [7, 2], [heavy(1.7), 30]),
  SkillMonsterDuoJiao: skill('跺脚', '跺脚震伤周围的敌人，造成{p1}伤害。', [10, 4], [heavy(1.4), 60]),
  SkillMonsterFenSuiDaJi: skill(
    '粉碎打击',
    '重击造成{p1}伤害，并吸回血球恢复已损生命的{p2}。',
    [10, 4],
    [heavy(1.7), 0.06, 60],
  ),
  SkillMonsterXuLiShangTiao: skill('蓄力上挑', '蓄力后向上挑斩，造成{p1}伤害。', [12, 3], [heavy(1.5), 60]),
  SkillMonsterXuLiXiaZhan: skill('蓄力下斩', '蓄力后向下重斩，造成{p1}伤害。', [12, 6], [heavy(1.7), 60]),
  SkillMonsterXuLiZhongJi: skill('蓄力重击', '蓄力后重击，造成{p1}伤害。', [9, 3], [heavy(1.8), 40]),
  SkillMonsterYinShenZhiCi: skill('隐身直刺', '出其不意地直刺，造成{p1}伤害。', [7, 2], [heavy(0.9)]),
  SkillMonsterZuoYouLianChui: skill('左右连锤', '左右开弓，连锤两次。', [9, 4]),
  SkillMonsterLianXuZhuaJi: skill('连续爪击', '连续挥爪三次。', [6, 1]),
  SkillMonsterXuanFengZhan: skill(
    '旋风斩',
    '旋转追击{m2}秒，每{m3}秒造成{p1}伤害。',
    [16, 8],
    [heavy(0.25), 3, 0.5],
  ),
  SkillMonsterXuLiPenHuo: skill(
    '蓄力喷火',
    '喷火{m2}秒，每{m3}秒造成{p1}伤害。',
    [12, 5],
    [heavy(0.25), 2, 0.4, 70],
  ),

  SkillMonsterWuQingTieGou: skill(
    '无情铁钩',
    '抛出铁钩，造成{p1}伤害，将敌人击晕并拖到身前。',
    [40, 5],
    [heavy(0.6), 300],
  ),
  SkillMonsterYouYingShanBi: skill(
    '幽影闪避',
    '闪开一次居合斩、双刀流或武器技能，留下残影并立刻反击。',
    [8, 1],
  ),
  SkillMonsterZhaoHuanHuoBan: skill('召唤伙伴', '召来{m2}至{m3}名伙伴。', [20, 8], [60, 1, 2]),
  SkillMonsterJueDuiFangYu: skill('绝对防御', '召唤后举盾{m1}秒，挡下正面的一切攻击。', [], [4, 80]),
  SkillMonsterGuWu: skill(
    '鼓舞',
    '使周围的同伴加速、强攻或复苏。',
    [9, 1],
    [500, 'buffGuWuSpeed', 'buffGuWuDamage', 'buffGuWuRecover', 30],
  ),
  SkillMonsterKuangBao: skill(
    '狂暴',
    '{m3}秒后陷入狂暴：免疫控制，伤害每{m1}秒提高{p2}。',
    [5, 0],
    [5, 0.04, 15, 200, 1.2],
  ),
  SkillMonsterZiBaoMoGu: skill(
    '毒菇自爆',
    '靠近敌人后自爆，造成{p2}伤害，留下持续{m1}秒的毒雾。',
    [],
    [4, 2],
  ),
  SkillMonsterPenSheZiBaoMoGu: skill(
    '孢子自爆',
    '每次攻击消耗一点生命，耗尽时自爆，造成{p1}伤害。',
    [],
    [heavy(0.8), '517_zibao_mogu'],
  ),
  SkillMonsterPenSheZiBaoZhiZhu: skill(
    '毒蛛自爆',
    '每次攻击消耗一点生命，耗尽时扑向敌人自爆，造成{p1}伤害。',
    [],
    [heavy(1), '517_zibao_zhizhu'],
  ),
};

/** By what the id says of the move; the first that fits counts. */
const ICONS: readonly (readonly [RegExp, SkillIcon])[] = [
  [/ZiBao/, ['blast', 'poison']],
  [/PenHuo|HuoQiu/, ['flame', 'fire']],
  [/GuWu|ZhaoHuan/, ['rise', 'gold']],
  [/KuangBao/, ['demon', 'blood']],
  [/FangYu|ShanBi/, ['ghost', 'dark']],
  [/Chong|ShaChe/, ['waves', 'earth']],
  [/YanTu/, ['spikes', 'earth']],
  [/Zhan|TiaoPi|ShangTiao|Zhua|ZhiCi|TieGou/, ['crescent', 'blood']],
];
/**
 * The tests are case-sensitive and match anywhere in the id, so a new id can pick up an icon by
 * chance; a narrower pattern has to stand before a wider one. SkillMonsterXuLiXiaZhan gets the
 * crescent through "Zhan", while SkillMonsterDuoJiao fits no pattern and falls back to the rock.
 * The patterns must not get a g flag, as test would then remember its last position between ids.
 */
const iconOf = (id: string): SkillIcon => ICONS.find(([move]) => move.test(id))?.[1] ?? ['rock', 'earth'];

/**
 * The spread comes first, so the derived icon and preload win over fields of the same name in
 * ENTRIES. SkillMonsterTiaoPi is looked up as TiaoPi; the buff ids lack the prefix and are looked
 * up whole. An id without listed effects falls back to an empty object and loads THREAT alone.
 * Only the keys of the effects table are used, as the paths to load.
 */
export const entries: SampleEntries = Object.fromEntries(
  Object.entries(ENTRIES).map(([id, entry]) => [
    id,
    {
      ...entry,
      icon: iconOf(id),
      preload: [THREAT, ...Object.keys(EFFECTS_OF_SKILLS[id.replace('SkillMonster', '')] ?? {})],
    },
  ]),
);

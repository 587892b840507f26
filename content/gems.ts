/*
 * Defines the kinds of gem by type, with the attribute each raises, and forms their ids.
 */
import type { ATTRIBUTE } from '../src/config/Const';

export interface GemPlan {
  name: string;
  /**
   * Decides how `unit` reads: 6 is a plain amount of attack, 0.002 a ratio of 0.2%.
   */
  attribute: ATTRIBUTE;
  /**
   * Shown wording for `attribute`; change the two together.
   */
  attributeLabel: string;
  /** What a gem of the first quality gives. */
  unit: number;
  color: string;
}

export const BEST_GEM = 9;

/** By the `type` that the pools of equipment parts name. */
export const GEM_TYPES: Readonly<Record<string, GemPlan>> = {
  1: { name: '赤焰石', attribute: 'ATTACK', attributeLabel: '攻击', unit: 6, color: '#f2504f' },
  2: { name: '翡翠', attribute: 'HP', attributeLabel: '生命', unit: 40, color: '#45cf7e' },
  3: { name: '沧海石', attribute: 'DEFENSE', attributeLabel: '防御', unit: 5, color: '#4aa3ff' },
  4: { name: '猫眼石', attribute: 'CRITICAL_RATIO', attributeLabel: '暴击率', unit: 0.002, color: '#ffcb3d' },
  5: { name: '紫晶', attribute: 'CRITICAL_DAMAGE', attributeLabel: '暴击伤害', unit: 0.01, color: '#b66cf5' },
  6: {
    name: '月光石',
    attribute: 'DAMAGE_INCREASE',
    attributeLabel: '伤害提高',
    unit: 0.003,
    color: '#cfe9f5',
  },
};

/**
 * Type 4 at quality 9 gives `gem_4_9`. Neither argument is checked.
 */
export const gemIdOf = (type: string, quality: number): string => `gem_${type}_${quality}`;

import { db } from '../config/db';
import type { RoleState } from '../role/RoleState';
import { TalentTree } from './TalentTree';

export const LEVELS_PER_LAYER = 5;
/** With it the hero uses his weapon's skill. */
export const WEAPON_SKILL_TALENT = 'layer7';
/** An awakened hero has the level for every layer. */
const AWAKENED_LEVEL = 1000;

/** What decides a tree's look: the player's own, or another's from the leaderboards. */
export interface TalentView {
  awakeningLevel: number;
  level: number;
  learned: readonly string[];
}

export type TalentState =
  'learned' | 'lock' | 'canLearn' | 'canStraightLearn' | 'canResetLearn' | 'needConfirmPre';

export function roleTalentTree(): TalentTree {
  return new TalentTree(Object.values(db.get_talent_tree_db()));
}

export function talentViewOf(role: RoleState): TalentView {
  const { level = 0, awakeningLevel = 0 } = role.record('mgrRole');
  return { level, awakeningLevel, learned: role.record('mgrTalent').learnedTalentIds ?? [] };
}

export function talentEntryIds(talentIds: readonly string[]): string[] {
  return talentIds.flatMap((id) => db.get_from_talent_db(id)?.entryId || []);
}

export function levelOfLayer(layer: number): number {
  return LEVELS_PER_LAYER * (layer - 1);
}

export function effectiveLevelOf({ awakeningLevel, level }: Omit<TalentView, 'learned'>): number {
  return awakeningLevel > 0 ? AWAKENED_LEVEL : level;
}

/** What one hero may learn next. The screens and the stand-in judge by it. */
export class RoleTalents {
  constructor(
    readonly tree: TalentTree,
    readonly view: TalentView,
  ) {}

  readonly isLearned = (id: string): boolean => this.view.learned.includes(id);

  unlockLevelOf(id: string): number {
    return levelOfLayer(this.tree.layerOf(id) ?? 1);
  }

  isUnlocked(id: string): boolean {
    return effectiveLevelOf(this.view) >= this.unlockLevelOf(id);
  }

  isNextStep(id: string): boolean {
    if (id === this.tree.root) return true;
    const before = this.tree.previousOf(id).find(this.isLearned);
    return !!before && !this.tree.nextOf(before).some(this.isLearned);
  }

  /** At most the last fork before the talent is still undecided. */
  canLearnUpTo(id: string): boolean {
    const { tree, isLearned } = this;
    if (id === tree.root) return true;
    if (tree.branchBefore(id, isLearned)) return tree.isOnTakenBranch(id, isLearned);
    const fork = tree.forkBefore(id);
    return !!fork && !tree.isPastMerge(id) && !!tree.branchBefore(fork, isLearned);
  }

  canSwitchTo(id: string): boolean {
    return this.tree.isOnOtherBranch(id, this.isLearned);
  }

  stateOf(id: string): TalentState {
    if (this.isLearned(id)) return 'learned';
    if (!this.isUnlocked(id)) return 'lock';
    if (this.isNextStep(id)) return 'canLearn';
    if (this.canLearnUpTo(id)) return 'canStraightLearn';
    return this.canSwitchTo(id) ? 'canResetLearn' : 'needConfirmPre';
  }

  /** The talent that the screen opens on. */
  get cursorId(): string | undefined {
    const next = Object.keys(db.get_talent_db()).find((id) => !this.isLearned(id) && this.isNextStep(id));
    return next ?? this.view.learned.at(-1);
  }
}

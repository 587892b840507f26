/*
 * Holds the learnt talents and the tree, answers questions about them, and sends the requests to
 * learn. Questions of shape go to TalentTree and questions of progress to a RoleTalents built for
 * the call. The three learning methods check their own conditions and meet in ask; a successful
 * answer replaces the list, raises the change flag and then sends TALENT_CHANGED, on which the
 * screens draw themselves again.
 */
import { ITEM_ID } from '../config/Const';
import { MESSAGE } from '../core/bus/MESSAGE';
import { MsgHandler } from '../core/bus/MsgHandler';
import { ChangeFlag } from '../core/ChangeFlag';
import { links } from '../core/links';
import { kept, type RoleRecordOf } from '../core/managers/managerRecord';
import { WillResetRecordManager } from '../core/managers/WillResetRecordManager';
import { request } from '../net/request';
import { CLIENT_2_SERVER_CMD } from '../net/SERVER_CMDS';
import { mgrRole } from '../role/mgrRole';
import { ownRole } from '../role/ownRole';
import { mgrTip } from '../ui/feedback/mgrTip';
import {
  effectiveLevelOf,
  LEVELS_PER_LAYER,
  RoleTalents,
  roleTalentTree,
  talentEntryIds,
  talentViewOf,
} from './RoleTalents';
import { TalentTree } from './TalentTree';

/**
 * Takes one talent but answers with a list, which ask puts in place of the learnt ones; it is not
 * added to them.
 */
type Learning = (param: { talentId: string }) => string[];
type Done = (ok: boolean) => void;

declare module '../net/Protocol' {
  interface Protocol {
    talent_learn: Learning;
    talent_learn_2_here: Learning;
    talent_reset_learn_2_here: Learning;
  }
  interface RoleRecords {
    /**
     * The key is the same text as RECORD_KEY and as the name talentViewOf reads by, so the three
     * change together.
     */
    mgrTalent: RoleRecordOf<typeof mgrTalent>;
  }
}

/** The red point reminds of no more talents than these. */
const MOST_HINTED = 11;

/** The talents that the hero has learnt, and those that he may. */
export class mgrTalent extends WillResetRecordManager {
  static override readonly RECORD_KEY: string = 'mgrTalent';

  /** In the order of learning. */
  static learnedTalentIds: string[] = [];
  /**
   * Empty until onLoad: before that there is no root and the layer count is 0.
   */
  static tree = new TalentTree([]);
  private static readonly changed = new ChangeFlag();

  static override readonly recordFields = kept(this, { learnedTalentIds: 'serverRole' });

  static override onLoad(): void {
    super.onLoad();
    this.tree = roleTalentTree();
    this.changed.raise();
  }

  static isTalentDataDirty(): boolean {
    return this.changed.take();
  }

  static setTalentDataDirty(flag: boolean): void {
    this.changed.set(flag);
  }

  /** The player's own talents, as they stand now. */
  static get talents(): RoleTalents {
    // Built anew at each call, so keep the result when asking several questions in a row, but not
    // across a change.
    return new RoleTalents(this.tree, talentViewOf(ownRole));
  }

  // ---- the tree ----

  static getRootTalent(): string | undefined {
    return this.tree.root;
  }
  static getTalentLayer(id: string): number | undefined {
    return this.tree.layerOf(id);
  }
  static getMaxLayer(): number {
    return this.tree.layerCount;
  }
  static getPreTalents(id: string): readonly string[] {
    return this.tree.previousOf(id);
  }
  static getNextTalents(id: string): readonly string[] {
    return this.tree.nextOf(id);
  }
  static isMainNode(id: string): boolean {
    return this.tree.isFork(id);
  }
  static getPreMainNode(id: string): string | null {
    return this.tree.forkBefore(id);
  }
  static isHaveAccidentPoint(id: string): boolean {
    return this.tree.isPastMerge(id);
  }

  // ---- the hero's way through it ----

  static getLearnedTalents(): readonly string[] {
    return this.learnedTalentIds;
  }
  static isTalentLearned(id: string): boolean {
    return this.learnedTalentIds.includes(id);
  }
  static isLearnedTalent(id: string): boolean {
    return this.isTalentLearned(id);
  }
  static getTalentEntryIds(ids: readonly string[]): string[] {
    return talentEntryIds(ids);
  }
  static getUnlockLevel(id: string): number {
    return this.talents.unlockLevelOf(id);
  }
  static isUnlock(id: string): boolean {
    return this.talents.isUnlocked(id);
  }
  static getPreMainNodeBranch(id: string): string | null {
    return this.tree.branchBefore(id, this.talents.isLearned);
  }
  static isPreLearn(id: string): boolean {
    return this.talents.isNextStep(id);
  }
  static isPreLearnOther(id: string, learned: readonly string[]): boolean {
    return this.talentsWith(learned).isNextStep(id);
  }
  static canLearn2Here(id: string): boolean {
    return this.talents.canLearnUpTo(id);
  }
  static canResetLearn2Here(id: string): boolean {
    return this.talents.canSwitchTo(id);
  }
  static getCursorTalentId(): string | undefined {
    return this.talents.cursorId;
  }
  static getCursorTalentIdOther(learned: readonly string[]): string | undefined {
    return this.talentsWith(learned).cursorId;
  }

  /**
   * Compares counts only, not places in the tree. Level 12 opens floor(12 / 5) + 1 = 3 layers, so
   * fewer than 3 learnt talents raise the point. An awakened hero would have 201, which the limit
   * cuts to 11.
   */
  static isHaveTalentRedPoint(): boolean {
    const open = Math.floor(effectiveLevelOf(mgrRole) / LEVELS_PER_LAYER) + 1;
    return this.learnedTalentIds.length < Math.min(open, MOST_HINTED);
  }

  /**
   * Joins the given talents to the player's own level. The two callers ask isNextStep and
   * cursorId, which do not look at the level, so it does not affect their answers.
   */
  private static talentsWith(learned: readonly string[]): RoleTalents {
    return new RoleTalents(this.tree, { ...talentViewOf(ownRole), learned });
  }

  // ---- learning; each answers whether it has asked the server ----

  /** The caller has to check the level. */
  static learn(id: string, done?: Done): boolean {
    return this.ask(CLIENT_2_SERVER_CMD.TALENT_LEARN, id, this.isPreLearn(id), done);
  }

  /**
   * Unlike learn, this checks the level itself.
   */
  static learn2Here(id: string, done?: Done): boolean {
    return this.ask(
      CLIENT_2_SERVER_CMD.TALENT_LEARN_2_HERE,
      id,
      this.isUnlock(id) && this.canLearn2Here(id),
      done,
    );
  }

  static resetAndLearn(id: string, done?: Done): boolean {
    // Only checks that the item is there; nothing is deducted here.
    const bAllowed =
      mgrTip.checkCostEnough([[ITEM_ID.RESETTALENT, 1]]) && this.isUnlock(id) && this.canResetLearn2Here(id);
    return this.ask(CLIENT_2_SERVER_CMD.TALENT_RESET_LEARN_2_HERE, id, bAllowed, done);
  }

  /**
   * Returns true when the request was sent, not when the talent is learnt; the outcome comes
   * through done. A refusal calls done(false) before returning.
   */
  private static ask(
    cmd: 'talent_learn' | 'talent_learn_2_here' | 'talent_reset_learn_2_here',
    talentId: string,
    bAllowed: boolean,
    done?: Done,
  ): boolean {
    // The second test is needed for the root, which isNextStep and canLearnUpTo accept even when
    // it is already learnt.
    if (!bAllowed || this.isTalentLearned(talentId)) {
      done?.(false);
      return false;
    }
    request(
      cmd,
      { talentId },
      {
        exclusive: true,
        failTip: '学习失败！',
        onOk: (_, { data }) => {
          // The list must be replaced before the message goes out, because the listeners read it
          // at once. An answer without data keeps the old list, but the message is still sent.
          this._refreshLearnedTalentIds(data ?? this.learnedTalentIds);
          MsgHandler.sendMsg(MESSAGE.TALENT_CHANGED);
        },
        done,
      },
    );
    return true;
  }

  static _refreshLearnedTalentIds(talentIds: string[]): void {
    this.learnedTalentIds = talentIds;
    this.changed.raise();
  }
}

declare module '../core/links' {
  interface Links {
    mgrTalent: typeof mgrTalent;
  }
}
// Filled when this module is evaluated, so it must be imported before links.mgrTalent is used.
links.mgrTalent = mgrTalent;

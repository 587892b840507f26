/*
 * Stores the player's guide progress, replacing both lists with what the client sends.
 */
import type { Commands } from '../Commands';
import { fieldsOf, listOf, whole } from '../params';

const MOST_GUIDES = 1000;

export const guideCommands: Commands = {
  /** The record of the guides comes whole. */
  guide_complete(call, param) {
    // Only the keys count: whatever value was sent, each marked guide is stored as `true`.
    const marked = Object.keys(fieldsOf(param.manualMarkCompleteGuideIds ?? {}));
    const record = call.record('mgrGuide', {});
    record.completedGuideIds = listOf(param.completedGuideIds ?? [], MOST_GUIDES, (id) => whole(id, 0));
    record.manualMarkCompleteGuideIds = Object.fromEntries(
      listOf(marked, MOST_GUIDES, (id) => [whole(Number(id), 0), true]),
    );
  },
};

/*
 * Passes the gemstone commands on to a `Bench` set up for gems, which does the merging and
 * converting.
 */
import { GEMS } from '../../../src/gems/gemFamily';
import { SERVER_ERROR_CODE } from '../../../src/net/SERVER_ERROR_CODE';
import { Bench } from '../Bench';
import type { Call } from '../Call';
import type { Commands } from '../Commands';
import { whole } from '../params';

/**
 * Each command builds its own bench around its call, so a bench must not be kept for a later one.
 */
const benchOf = (call: Call) => new Bench(call, GEMS, 'mgrGemstone');

export const gemCommands: Commands = {
  gemstone_add_merge_material: (call, { gemstoneId, idx }) => benchOf(call).add(gemstoneId, idx),
  gemstone_remove_merge_material: (call, { idx }) => benchOf(call).remove(idx),
  gemstone_merge: (call) => benchOf(call).merge(),
  // The highest quality to put in must be a whole number of at least 1.
  gemstone_one_key_add_merge_gemstone: (call, param) => benchOf(call).fill(whole(param.maxInputQuality, 1)),
  gemstone_one_key_merge: (call, param) => benchOf(call).mergeAll(whole(param.maxInputQuality, 1)),
  gemstone_convert: (call, { gemstoneId }) =>
    benchOf(call).reshape(gemstoneId, SERVER_ERROR_CODE.GEMSTONE_LEVEL_NOT_ENOUGH),
};

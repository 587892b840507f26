/** What Safari 15.6 or Chrome 98 lack, by the object that has it. */
const NEW: Readonly<Record<string, string>> = {
  globalThis: 'OffscreenCanvas VideoFrame CompressionStream DecompressionStream scheduler',
  'Array.prototype': 'toReversed toSorted toSpliced with',
  'Set.prototype': 'union intersection difference symmetricDifference isSubsetOf isSupersetOf isDisjointFrom',
  'Iterator.prototype': 'map filter take drop flatMap reduce toArray forEach some every find',
  'String.prototype': 'isWellFormed toWellFormed',
  AbortSignal: 'any timeout',
  URL: 'canParse parse',
  'Response.prototype': 'bytes',
  'Blob.prototype': 'bytes',
  'CanvasRenderingContext2D.prototype': 'roundRect reset createConicGradient letterSpacing',
};

/** As a page's first script it makes a new browser as poor as the oldest ones that the game runs on. */
export const FORGET_NEW_FUNCTIONS = `
  for (const [owner, names] of Object.entries(${JSON.stringify(NEW)})) {
    const object = owner.split('.').reduce((from, key) => from[key], globalThis);
    for (const name of names.split(' ')) delete object[name];
  }`;

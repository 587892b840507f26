/** One run of text of one look, or one picture. */
export interface TextRun {
  /**
   * Empty for a picture, "\n" for a line break.
   */
  text: string;
  look: TextLook;
  picture?: string;
}
export interface TextLook {
  bold?: boolean;
  italic?: boolean;
  underline?: boolean;
  size?: number;
  color?: string;
  outline?: { width: number; color: string };
  /** The parameter of the click element around the run. */
  click?: { param: string };
}

/**
 * Quoted values may hold angle brackets, bare ones may not. The attribute part matches as little
 * as it can, which leaves a closing slash to the last group.
 */
const TAG = /<(\/?)([a-z]+)\b((?:"[^"]*"|'[^']*'|[^<>"'])*?)(\/?)>|<br\s*\/?>/gi;
const ATTRIBUTE = /([a-z]+)\s*=\s*(?:"([^"]*)"|'([^']*)'|([^\s"']+))/gi;
const COLOR = /^#[0-9a-f]{6}(?:[0-9a-f]{2})?$/i;
const COLOR_NAMES: Readonly<Record<string, string>> = {
  white: '#ffffff',
  black: '#000000',
  red: '#ff0000',
  green: '#00ff00',
  blue: '#0000ff',
  yellow: '#ffff00',
  gray: '#808080',
};
const MAX_SIZE = 200;

/**
 * Returning undefined leaves the tag in the text as written; an empty look removes the tag without
 * changing anything.
 */
type TagReader = (value: string, attributes: Readonly<Record<string, string>>) => TextLook | undefined;

/**
 * The only tags that are known. Texts hold names that players chose, so whatever else stands between
 * angle brackets is plain text, and a click can only ever carry a parameter to `onClicked`.
 */
const TAGS: Readonly<Record<string, TagReader>> = {
  b: () => ({ bold: true }),
  i: () => ({ italic: true }),
  u: () => ({ underline: true }),
  size: (value) => {
    // Trailing letters are ignored, so "20px" gives 20. "500" is cut to 200, and "0" or a word is
    // refused.
    const size = Number.parseInt(value, 10);
    return size > 0 ? { size: Math.min(size, MAX_SIZE) } : undefined;
  },
  color: (value) => {
    const color = colorOf(value);
    return color ? { color } : undefined;
  },
  // A missing width is 1, one that is no number is 0, and the rest is held within 0 to 20.
  outline: (_value, attributes) => ({
    outline: {
      width: Math.max(0, Math.min(20, Number.parseFloat(attributes.width ?? '1') || 0)),
      color: colorOf(attributes.color ?? '') ?? '#000000',
    },
  }),
  // With another click value the tag is still accepted, so that it and its closing tag both vanish
  // from the text.
  on: (_value, attributes) =>
    attributes.click === 'onClicked' ? { click: { param: attributes.param ?? '' } } : {},
};

/** Cuts a text into runs; a line break is a run that holds "\n" alone. */
export function parseRichText(source: string): TextRun[] {
  const runs: TextRun[] = [];
  // Each entry keeps the look from before its tag, which is what closing the tag brings back.
  const open: { tag: string; look: TextLook }[] = [];
  let look: TextLook = {};
  const addText = (text: string) => {
    for (const [index, line] of text.split(/\r?\n/).entries()) {
      if (index) runs.push({ text: '\n', look });
      // Entities are decoded only after the tags are cut, so "&lt;b&gt;" shows as "<b>" and never
      // turns into a tag.
      if (line) runs.push({ text: decode(line), look });
    }
  };
  let from = 0;
  for (const match of source.matchAll(TAG)) {
    const [all, slash, name, rest = '', selfClosing] = match;
    const tag = (name ?? 'br').toLowerCase();
    const at = match.index;
    if (tag === 'br' || (tag === 'img' && !slash)) {
      addText(source.slice(from, at));
      if (tag === 'br') runs.push({ text: '\n', look });
      else runs.push({ text: '', look, picture: attributesOf(rest).src ?? '' });
    } else if (slash) {
      // `from` stays where it is, so the unknown tag goes out with the next stretch of text.
      if (tag !== 'img' && !Object.hasOwn(TAGS, tag)) continue;
      addText(source.slice(from, at));
      // Closing a tag also ends those opened inside it: in "<b><i>x</b>y" the y is neither bold
      // nor italic. A known closing tag that matches nothing is dropped.
      const last = open.findLastIndex((entry) => entry.tag === tag);
      if (last >= 0) {
        look = open[last].look;
        open.length = last;
      }
    } else {
      // Reads the value written straight after the tag name: `="20"` becomes 20.
      const value = rest
        .replace(/^\s*=/, '')
        .trim()
        .replace(/^["']|["']$/g, '');
      // The own-property test keeps names that every object inherits, such as "constructor", from
      // passing as tags.
      const added =
        Object.hasOwn(TAGS, tag) && !selfClosing ? TAGS[tag](value, attributesOf(rest)) : undefined;
      if (!added) continue;
      addText(source.slice(from, at));
      open.push({ tag, look });
      look = { ...look, ...added };
    }
    from = at + all.length;
  }
  addText(source.slice(from));
  return runs;
}

/**
 * Names are lowered, and the last of two equal names wins.
 */
function attributesOf(text: string): Record<string, string> {
  const found: Record<string, string> = {};
  for (const [, name, double, single, bare] of text.matchAll(ATTRIBUTE))
    found[name!.toLowerCase()] = double ?? single ?? bare ?? '';
  return found;
}

function colorOf(text: string): string | undefined {
  // Colour names must be in lower case; hex digits may be in either.
  return COLOR.test(text) ? text : Object.hasOwn(COLOR_NAMES, text) ? COLOR_NAMES[text] : undefined;
}

const ENTITIES: Readonly<Record<string, string>> = {
  lt: '<',
  gt: '>',
  amp: '&',
  quot: '"',
  apos: "'",
  nbsp: ' ',
};

/**
 * One pass only: "&amp;lt;" becomes "&lt;" and is not decoded again.
 */
function decode(text: string): string {
  return text.includes('&')
    ? text.replace(/&(lt|gt|amp|quot|apos|nbsp);/g, (_all, name) => ENTITIES[name])
    : text;
}

import type { Color } from '../math/Color';

export interface MarkupOptions {
  /** Removes the brackets in place of turning them into tags. */
  strip?: boolean;
  linkUnderline?: boolean;
  linkColor?: Readonly<Color>;
}

/** The last colour and size that `parseMarkup` has met. */
export const lastMarkup: { color: string | undefined; size: string | undefined } = {
  color: undefined,
  size: undefined,
};

const TAG = /\\\[|\[(\/?)(b|i|u|color|size|url|img|align)(?:=([^\][]*))?\]/gi;
const COLOR = /^#[0-9a-f]{6}(?:[0-9a-f]{2})?$/i;

/**
 * Turns bracket markup into the tags of the rich text: [b] [i] [u] [color=#rrggbb] [size=20] [url=…] [img]…[/img].
 * Brackets of any other kind stay as they are; a backslash before a bracket keeps it.
 */
export function parseMarkup(text: string, options: MarkupOptions = {}): string {
  lastMarkup.color = undefined;
  lastMarkup.size = undefined;
  if (!text.includes('[')) return text;
  const { strip, linkUnderline, linkColor } = options;
  const pictures = strip ? text : text.replace(/\[img\]([^[\]<>'"]*)\[\/img\]/gi, "<img src='$1'/>");
  return pictures.replace(TAG, (all, slash: string, name: string | undefined, value: string | undefined) => {
    if (!name) return '[';
    const tag = name.toLowerCase();
    if (!slash && tag === 'color' && value) lastMarkup.color = value;
    if (!slash && tag === 'size' && value) lastMarkup.size = value;
    if (strip) return '';
    switch (tag) {
      case 'b':
      case 'i':
      case 'u':
        return `<${slash}${tag}>`;
      case 'color':
        if (slash) return '</color>';
        return value && COLOR.test(value) ? `<color=${value}>` : all;
      case 'size':
        if (slash) return '</size>';
        return value && /^\d+$/.test(value) ? `<size=${value}>` : all;
      case 'url': {
        const color = linkColor ? `<color=${linkColor.toHex()}>` : '';
        if (slash) return `${linkUnderline ? '</u>' : ''}${color && '</color>'}</on>`;
        const param = (value ?? '').replace(/["<>]/g, '');
        return `<on click="onClicked" param="${param}">${color}${linkUnderline ? '<u>' : ''}`;
      }
      default:
        return '';
    }
  });
}

/** {name} and {name=otherwise} become the variable's value; \{ is a plain brace. */
export function expandTemplate(text: string, vars: Readonly<Record<string, string>>): string {
  let out = '';
  let from = 0;
  for (;;) {
    const open = text.indexOf('{', from);
    if (open < 0) return out + text.slice(from);
    if (open > from && text[open - 1] === '\\') {
      out += `${text.slice(from, open - 1)}{`;
      from = open + 1;
      continue;
    }
    const close = text.indexOf('}', open);
    if (close < 0) return out + text.slice(from);
    out += text.slice(from, open);
    const [name = '', ...rest] = text.slice(open + 1, close).split('=');
    if (close === open + 1) out += '{}';
    else out += (Object.hasOwn(vars, name) ? vars[name] : undefined) ?? rest.join('=');
    from = close + 1;
  }
}

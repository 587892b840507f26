import { db } from '../../config/db';
import { tables } from '../../config/tableStore';
import type { SceneNode } from '../../platform/engine/SceneNode';
import { RichText } from '../../platform/toolkit/RichText';
import { type LinkCallback, RichTextClick } from './RichTextClick';

/** A rich text of the UI toolkit. */
export interface RichTextField {
  readonly node: SceneNode;
  text: string | null;
}

/** A click element as it stands, or a word by its id. */
const WORDS = /<on\b[^>]*>[\s\S]*?<\/on>|<u>([^<]+)<\/u>/g;
const PICTURES = /<i>([^<'"]+)<\/i>/g;

/** The loading screen shows texts before there are tables. */
const wordOf = (id: string) => (tables.has('entry_desc_db') ? db.get_from_entry_desc_db(id, true) : null);

/** Links stay as they are, and so does what is no word: a text may hold what a player has written, or come here twice. */
const replaceWords = (text: string, shown: (id: string, name: string) => string): string =>
  text.replace(WORDS, (whole, id?: string) => {
    const word = id && !id.includes('"') && wordOf(id);
    return word ? shown(id, word.name) : whole;
  });

/**
 * Turns `<u>id</u>` into a link with the name of that glossary word, and `<i>name</i>` into a picture of the
 * package "base".
 */
export function _parseClickable<T extends string | null | undefined>(text: T): T {
  if (!text) return text;
  return replaceWords(text, (id, name) => `<on click="onClicked" param="${id}"><u>${name}</u></on>`).replace(
    PICTURES,
    "<img src='ui://base/$1'></img>",
  ) as T;
}

/** Turns `<u>id</u>` into the mere name, for a text that no tap reaches. */
export const spellOutWords = (text: string): string =>
  text.includes('<u>') ? replaceWords(text, (_id, name) => name) : text;

/** The callback gets the id of each word that is tapped, and takes the place of the one before. */
export function registerRichTextClick(field: Pick<RichTextField, 'node'>, callback: LinkCallback): void {
  const node = field.node.getComponentInChildren(RichText)?.node;
  if (!node) return;
  const clicks = node.getComponent(RichTextClick) ?? node.addComponent(RichTextClick);
  clicks.addClickCallback(callback);
}

export function parseText2Clickable(text: string, field: RichTextField, callback: LinkCallback): void {
  field.text = _parseClickable(text);
  registerRichTextClick(field, callback);
}

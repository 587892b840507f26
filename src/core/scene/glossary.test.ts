/*
 * Checks how glossary marks in a text become links and pictures, and how a tap on a link reaches
 * the callback. A small word table is read before each test, since the parser looks names up in
 * the shared table store.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { _AutoExportDb_init } from '../../config/db';
import { readTables, tables } from '../../config/tableStore';
import { SceneNode } from '../../platform/engine/SceneNode';
import { Transform2D } from '../../platform/engine/Transform2D';
import { RichText } from '../../platform/toolkit/RichText';
import { _parseClickable, parseText2Clickable } from './glossary';
import { RichTextClick } from './RichTextClick';

beforeEach(() => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  // One id is numeric and one is a word, as marks in a text may carry either.
  const datas = { 1001: { name: '灼烧' }, ice: { name: '冰冻' } };
  readTables({ entry_desc_db: { rule: 'm', name: 'entry_desc_db', datas, fieldName_2_type: {} } });
  _AutoExportDb_init();
});

const FIRE = '<on click="onClicked" param="1001"><u>灼烧</u></on>';
// Finished links pass through unchanged, so parsing twice does no harm. Unknown ids stay as
// written, including "constructor", which every plain object inherits, and ids or picture names
// with quotes, which would break out of their attribute.
test.each([
  [
    '造成<u>1001</u>和<u>ice</u><i>sun</i>',
    `造成${FIRE}和<on click="onClicked" param="ice"><u>冰冻</u></on><img src='ui://base/sun'></img>`,
  ],
  [FIRE, FIRE],
  ['<u>nobody</u> <u>constructor</u> <u>a"b</u>', '<u>nobody</u> <u>constructor</u> <u>a"b</u>'],
  [`<i>x' onload='y</i>`, `<i>x' onload='y</i>`],
  [null, null],
])('%s', (text, expected) => {
  expect(_parseClickable(text)).toBe(expected);
});

test('words stay as they are written until the tables have loaded', () => {
  // The setup has filled the store, so it is emptied to bring back the state before loading.
  tables.clear();
  readTables({});
  expect(_parseClickable('<u>1001</u>')).toBe('<u>1001</u>');
});

test('a field tells the latest callback which word was tapped', () => {
  const node = new SceneNode();
  const content = new SceneNode();
  // The rich text sits on a child because the registration searches below the field's node and
  // puts the click component beside the text it finds.
  content.parent = node;
  content.addComponent(Transform2D);
  content.addComponent(RichText);
  const field = { node, text: '' };
  const clicked = vi.fn();
  parseText2Clickable('<u>ice</u>', field, () => clicked('old'));
  parseText2Clickable('<u>1001</u>', field, clicked);
  // Calls the handler directly in place of a tap. Only the second callback may hear it.
  content.getComponent(RichTextClick)!.onClicked(null, '1001');
  expect(field.text).toBe(FIRE);
  expect(clicked.mock.calls).toEqual([['1001']]);
});

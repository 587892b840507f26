/*
 * Checks the translation of table rows with one small table and a two-entry dictionary. The
 * manager keeps its state in statics and the tables are global, so each test starts from a fresh
 * row and the cleanup switches the manager off again.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { readTables, tables } from '../../config/tableStore';
import { I18nManager } from './I18nManager';
import { RecordManager } from './RecordManager';

/**
 * The table breaks the line with \r\n, the dictionary with a written-out \n; both must be brought
 * to one form to match.
 */
const SOURCE = '第一行\r\n第二行';
let row: Record<string, string>;

beforeEach(() => {
  for (const level of ['log', 'warn'] as const) vi.spyOn(console, level).mockImplementation(() => {});
  // The table holds this very object, so the tests see the translation written into it.
  row = { name: SOURCE, desc: '说明' };
  readTables({
    item_db: {
      rule: 'ma',
      name: 'item_db',
      datas: { 1: [row, {}] },
      fieldName_2_type: {},
      i18nTextFieldNames: ['name', 'desc'],
    },
  });
  I18nManager.setSupportLanguages(['zhcn', 'en']);
  // The empty English text for 说明 counts as no translation, so the source stays.
  I18nManager.setTextDbLoader(() => ({ '第一行\\n第二行': { en: 'two\nlines' }, 说明: { en: '' } }));
});
afterEach(() => {
  I18nManager.setEnabled(false);
  tables.clear();
  vi.restoreAllMocks();
});

test('off, every text stays as it is written', () => {
  I18nManager.setCurrLanguage('en');
  I18nManager.updateDbI18nText();
  expect(I18nManager.getI18nText('说明')).toBe('说明');
  expect(row).toEqual({ name: SOURCE, desc: '说明' });
});

test('on, the tables follow the language there and back, and a saved one that is gone falls back', () => {
  const saved = vi.spyOn(RecordManager, 'getData').mockReturnValue({ currLanguage: 'fr' });
  vi.spyOn(RecordManager, 'setData').mockImplementation(() => {});
  I18nManager.setEnabled(true);
  I18nManager.onLoad();
  expect([saved.mock.lastCall, I18nManager.getCurrLanguage()]).toEqual([['I18nManager'], 'zhcn']);
  // The unsupported "fr" changes nothing, hence the English text stays. "zhcn" has no entry in the
  // dictionary and shows the source again, with its line break normalised.
  for (const [language, name] of [
    ['en', 'two\nlines'],
    ['fr', 'two\nlines'],
    ['zhcn', '第一行\n第二行'],
    ['en', 'two\nlines'],
  ] as const) {
    I18nManager.setCurrLanguage(language);
    expect(row).toMatchObject({ name, desc: '说明' });
  }
});

/*
 * Translates texts by looking up the source text itself in a dictionary. `onLoad` builds the
 * dictionary from the configured loader and then takes the language from the saved record; each
 * change of language saves the choice and rewrites the marked fields of the config tables in
 * place. Texts that are not in a table go through `getI18nText`. The languages and the loader have
 * to be set before `onLoad`, and `bEnabled` gates translating, loading and saving alike.
 */
import { tables } from '../../config/tableStore';
import { GComponent } from '../../platform/toolkit/GComponent';
import { GRoot } from '../../platform/toolkit/GRoot';
import { links } from '../links';
import { Manager } from './Manager';
import { RecordManager } from './RecordManager';

/** From language code to text. */
type Translations = Record<string, string>;

const RECORD_KEY = 'I18nManager';
const BACKUP = '_backup_';

/** Shows the game in another language. Off in this game: every text stays as it is written. */
export class I18nManager extends Manager {
  /**
   * The lifecycle passes skip a manager that is off, so switching it on later does not fill the
   * dictionary by itself: `onLoad` has to run.
   */
  static override bEnabled = false;
  private static text_db = new Map<string, Translations>();
  private static currLanguage = 'zhcn';
  private static defaultLanguage = 'zhcn';
  private static supportLanguages: string[] = ['zhcn'];
  private static fTextDbLoader: (() => Record<string, Translations> | null | undefined) | null = null;

  static override onLoad(): void {
    super.onLoad();
    if (I18nManager.fTextDbLoader) {
      I18nManager.text_db = new Map();
      for (const [text, translations] of Object.entries(I18nManager.fTextDbLoader() ?? {})) {
        // Keys may hold a backslash and an n as two characters, or \r\n. Both become \n, the form
        // `updateDbI18nText` looks up; otherwise texts of several lines would never match.
        const key = text.replaceAll('\\n', '\n').replaceAll('\r\n', '\n');
        if (translations) I18nManager.text_db.set(key, translations);
      }
    }
    // Has to follow the filling of `text_db`, because it translates the tables straight away.
    I18nManager.loadRecord();
  }

  /**
   * Also runs on every record reset, through the listener of the base class. With nothing saved,
   * or a language no longer supported, it falls back to the default and translates the tables
   * anew.
   */
  static override loadRecord(): void {
    if (!I18nManager.bEnabled) return;
    const saved: string | undefined = RecordManager.getData(RECORD_KEY)?.currLanguage;
    I18nManager.currLanguage =
      saved && I18nManager.isLanguageSupported(saved) ? saved : I18nManager.defaultLanguage;
    I18nManager.updateDbI18nText();
  }

  static override saveRecord(): void {
    if (I18nManager.bEnabled) RecordManager.setData(RECORD_KEY, { currLanguage: I18nManager.currLanguage });
  }

  static getDefaultLanguage(): string {
    return I18nManager.defaultLanguage;
  }

  static setDefaultLanguage(code: string): void {
    I18nManager.defaultLanguage = code;
  }

  static getSupportLanguages(): string[] {
    return I18nManager.supportLanguages;
  }

  static setSupportLanguages(codes: string[]): void {
    I18nManager.supportLanguages = codes;
  }

  static isLanguageSupported(code: string): boolean {
    return I18nManager.supportLanguages.includes(code);
  }

  static setTextDbLoader(loader: () => Record<string, Translations> | null | undefined): void {
    I18nManager.fTextDbLoader = loader;
  }

  static getCurrLanguage(): string {
    return I18nManager.currLanguage;
  }

  /** The tables follow at once; `updateGRootLanguage` refreshes what is on screen. */
  static setCurrLanguage(code: string): void {
    // An unsupported code is ignored without a message, and the current language stays.
    if (!I18nManager.bEnabled || !I18nManager.isLanguageSupported(code)) return;
    I18nManager.currLanguage = code;
    console.log('I18nManager.setCurrLanguage', code);
    I18nManager.saveRecord();
    I18nManager.updateDbI18nText();
  }

  /**
   * Looks the text up exactly as given, so its line breaks must already be \n. A missing entry, a
   * missing language or an empty translation all give the text back.
   */
  static getI18nText<T extends string | null | undefined>(text: T): T {
    if (!text || !I18nManager.bEnabled) return text;
    return (I18nManager.text_db.get(text)?.[I18nManager.currLanguage] as T) || text;
  }

  /** Translates from the first text of each field, so that switching never translates a translation. */
  static updateDbI18nText(): void {
    if (!I18nManager.bEnabled) return;
    for (const table of tables.values()) {
      const fields = table.i18nTextFieldNames;
      if (!fields?.length) continue;
      table._foreachData2((...found) => {
        // The row is the last argument of the callback; what comes before it is not needed.
        const row = found.at(-1);
        for (const field of fields) {
          // A field that is absent or not text in this row is passed over.
          if (typeof row[field] !== 'string') continue;
          // Only the first pass stores the source; later ones keep it. After a switch to English
          // `name` may read "two\nlines" while `_backup_name` still holds the Chinese, which is
          // the key for the next language.
          row[BACKUP + field] ??= row[field].replaceAll('\r\n', '\n');
          row[field] = I18nManager.getI18nText(row[BACKUP + field]);
        }
      });
    }
  }

  static updateGRootLanguage(): void {
    if (!I18nManager.bEnabled) return;
    links.FguiTools.recursionChildren(GRoot.inst, (object) => {
      if (object instanceof GComponent) object.tryUpdateI18nLanguage();
    });
  }
}

import { beforeEach, describe, expect, test, vi } from 'vitest';
import { startStage, type TestStage } from '../../../tests/support/testStage';
import { Component } from '../../platform/engine/Component';
import type { Label } from '../../platform/engine/Label';
import { Color } from '../../platform/math/Color';
import { Vec2 } from '../../platform/math/Vec2';
import type { GTextField } from '../../platform/toolkit/GTextField';
import { expandTemplate, parseMarkup } from '../../platform/toolkit/markup';
import type { ChildForm } from '../../platform/toolkit/PackageForm';
import { parseRichText } from '../../platform/toolkit/richTextTags';
import type { GRichTextField } from './GRichTextField';
import type { GTextInput } from './GTextInput';

let stage: TestStage;
beforeEach(() => {
  stage = startStage();
});
const rich = (more: ChildForm = {}) =>
  stage.show<GRichTextField>({ kind: 'richtext', box: [100, 100, 200, 30], fontSize: 20, ...more });
const input = (more: ChildForm = {}) =>
  stage.show<GTextInput>({ kind: 'input', box: [100, 100, 200, 40], ...more });

test.each([
  ['a{n}b', 'a5b'],
  ['{m=7}', '7'],
  ['{m}', ''],
  ['\\{n}', '{n}'],
  ['{}', '{}'],
  ['x{n', 'x{n'],
  ['{n}{n=3} {', '55 {'],
  ['{toString}', ''],
])('the template %s shows %s', (template, text) => {
  // A given value wins over the default after the equals sign, so {n}{n=3} gives 55. A name with
  // neither is empty, and so is toString: inherited members do not count as values.
  expect(expandTemplate(template, { n: '5' })).toBe(text);
});

test('bracket markup becomes tags, and leaves other brackets alone', () => {
  // A tag is turned only when it is known and well formed; the backslash keeps [b] as text and is
  // itself dropped.
  expect(parseMarkup('[b]粗[/b][color=#ff0000]红[/color][x] \\[b] [color=x]')).toBe(
    '<b>粗</b><color=#ff0000>红</color>[x] [b] [color=x]',
  );
  expect(parseMarkup('[url=1][u]字[/u][/url]', { strip: true })).toBe('字');
});

test('a plain text takes its size from the text, and breaks at its greatest width', () => {
  const text = stage.show<GTextField>({ kind: 'text', text: '一二三', fontSize: 20, box: [0, 0] });
  expect([text.width, text.height]).toEqual([60, 23]);
  text.maxWidth = 100;
  // Seven characters need 140, more than the 100 allowed: five and two make two lines of 23, which
  // is 46.
  text.text = '一二三四五六七';
  // The text breaks on the screen too, before anybody has asked for its size.
  expect(text.label.layout.lines).toHaveLength(2);
  expect([text.width, text.height]).toEqual([100, 46]);
  // Nothing in this form asks for markup, so the brackets are shown as they are.
  text.text = '[b]名字[/b]';
  expect(text.label.text).toBe('[b]名字[/b]');
  text.text = undefined;
  expect([text.text, text.width]).toEqual(['', 0]);
});

describe('rich text', () => {
  const parts = (field: GRichTextField) =>
    field._richText.segmentNodes.map((node) => (node.getComponent('Label') as Label).text);

  test('puts its style around the text, outermost the outline', () => {
    const field = rich({ bold: true, italic: true, underline: true, outline: ['#000000', 2] });
    field.text = '字';
    expect(field._richText.string).toBe(
      '<outline width=2 color=#000000><color=#ffffff><u><i><b>字</b></i></u></color></outline>',
    );
    // A stroke of 0 takes the outline tag away altogether instead of writing a width of 0.
    field.stroke = 0;
    field.color = new Color(255, 0, 0);
    expect(field._richText.string).toBe('<color=#ff0000><u><i><b>字</b></i></u></color>');
    field.greyed = true;
    // The grey is the brightness of the colour: red weighs 0.299, and 0.299 × 255 is about 76, hex
    // 4c.
    expect(field._richText.string).toContain('<color=#4c4c4c>');
    field.text = '';
    expect([field._richText.string, parts(field)]).toEqual(['', []]);
  });

  test('breaks its lines and has its size at once', () => {
    const field = rich({ auto: 'height' });
    // Ten characters fit into 200. The red run of six is therefore cut after its fifth, and 乙
    // shares the second line with 甲 but stays a piece of its own, since its colour differs.
    field.text = '一二三四五<color=#ff0000>六七八九十甲</color>乙';
    expect([field.width, field.height]).toEqual([200, 46]);
    expect(parts(field)).toEqual(['一二三四五', '六七八九十', '甲', '乙']);
    // Here the width follows the text, 20 for one character, up to maxWidth: eleven characters
    // need 220, so the width stops at 200 and a second line begins.
    const free = rich({ auto: 'both', box: [0, 0], maxWidth: 200 });
    free.text = '短';
    expect(free.width).toBe(20);
    free.text = '一二三四五六七八九十甲';
    expect([free.width, free.height]).toEqual([200, 46]);
  });

  test.each([
    ['一二三四五六七八九<u>十</u>，甲', '一二三四五六七八九|十|，甲', 46],
    ['aaaaaaaaaaaa <b>bbbb</b>bbbb c', 'aaaaaaaaaaaa |bbbb|bbbb c', 46],
    ['aaaaaaaaaaaaaaaaaaaa b', 'aaaaaaaaaaaaaaaaaaaa|b', 46],
    ['aaaaaaaaaaaaaaaaaaaaaaa\n\nb', 'aaaaaaaaaaaaaaaaaaaa|aaa|b', 92],
  ])('words stay together across their looks, and inside the width: %s', (text, pieces, height) => {
    // In the second row the first part takes 130 and the b's 80, 210 in all, so the whole word
    // moves down although its bold half alone would fit. A word longer than a line is cut: 23
    // letters give 20 and 3, and with the empty line and the b that makes four lines of 23, or 92.
    const field = rich({ auto: 'height' });
    field.text = text;
    expect([parts(field).join('|'), field.height]).toEqual([pieces, height]);
    // The x of a piece is its middle, so half the width more gives its right end.
    const ends = field._richText.segmentNodes.map((node) => node.x + node.width / 2);
    expect(Math.max(...ends)).toBeLessThanOrEqual(200);
  });

  test('a larger size tag makes room; the lower alignment stays', () => {
    const field = rich({ fontSize: 24 });
    field.text = '<size=30>大</size><size=40>大</size>';
    expect([field._richText.lineHeight, field._richText.verticalAlign]).toEqual([40, 'bottom']);
    // The line height is worked out anew for each text; it must not stay at the 40 of the text
    // before.
    field.text = '小';
    expect([field._richText.lineHeight, field._richText.verticalAlign]).toEqual([27, 'bottom']);
  });

  test('a tapped word reaches the one method that texts may call', () => {
    const field = rich();
    const heard = vi.fn();
    // Has a second method beside onClicked, so that a call to a method of the text's own choosing
    // would be noticed.
    class Clicks extends Component {
      onClicked(_event: unknown, param: string): void {
        heard(param);
      }
      destroyAll(): void {
        heard('wrong');
      }
    }
    field._nodeRichText.addComponent(Clicks);
    field.text =
      '<on click="destroyAll" param="x">坏</on>看看看<on click="onClicked" param="1001"><u>词条</u></on>';
    // The text starts at 100 and each character takes 20: 110 hits 坏, 150 the plain 看看看 and 200
    // the middle of 词条.
    for (const x of [110, 150, 200]) {
      stage.press(x, 110);
      stage.release(x, 110);
    }
    expect(heard.mock.calls).toEqual([['1001']]);
  });

  test.each([
    ['a<b>b</b>', 'a|b+bold'],
    ['<script>x</script>', '<script>x</script>'],
    ['1 < 2 <3', '1 < 2 <3'],
    ['<size=9999>x</size>', 'x+size200'],
    ['<color=url(x)>y</color>z', '<color=url(x)>y|z'],
    ['a<br/>b\nc', 'a|\n|b|\n|c'],
    ['&lt;b&gt;', '<b>'],
  ])('of player texts only known tags are read: %s', (source, expected) => {
    // A closing tag ends a run even when its opening tag was refused, hence y and z stand apart.
    // Entities are decoded without being read as tags, and sizes stop at 200.
    const runs = parseRichText(source).map(
      ({ text, look }) => text + (look.bold ? '+bold' : '') + (look.size ? `+size${look.size}` : ''),
    );
    expect(runs.join('|')).toBe(expected);
  });
});

describe('text input', () => {
  test('takes what the player types, up to its length, and tells the views after it has the text', () => {
    const field = input({ maxLength: 4 });
    const heard: string[] = [];
    // Reads the field inside the handler, because listeners rely on the new text being there when
    // the event comes.
    field.on('text-changed', () => heard.push(field.text));
    stage.type(field, '剑圣无敌天下');
    // A write by the program reaches the edit box but raises no event, so heard keeps its one
    // entry.
    field.text = '程序';
    expect(heard).toEqual(['剑圣无敌']);
    expect(field._editBox.string).toBe('程序');
    field.maxLength = 0;
    expect(field.maxLength).toBe(-1);
    field.text = undefined;
    expect(field.text).toBe('');
    field.editable = false;
    // Ends any typing still going on, so that a focus found below could come only from the click.
    field._editBox.endEditing();
    stage.click(field);
    expect(field._editBox.focused).toBe(false);
  });

  test('a password is typed into a field that can hide it', () => {
    stage.click(input({ password: true }));
    expect(stage.host.typing.current).toMatchObject({ password: true, multiline: false });
  });

  test('styles the text and the prompt alike', () => {
    const field = input({ prompt: '[color=#ff0000][size=30]请输入[/size][/color]', color: '#00ff00' });
    const { textLabel, placeholderLabel } = field._editBox;
    expect([placeholderLabel!.text, placeholderLabel!.color.toHex(), placeholderLabel!.fontSize]).toEqual([
      '请输入',
      '#ff0000',
      30,
    ]);
    expect(textLabel!.color.toHex()).toBe('#00ff00');
    field.singleLine = true;
    expect([field.singleLine, textLabel!.wrap, placeholderLabel!.wrap]).toEqual([true, false, false]);
    field.shadowOffset = new Vec2(2, 3);
    // Down is positive for the field but negative for the label, so y changes its sign. A zero
    // offset switches the shadow off.
    expect([textLabel!.shadow, textLabel!.shadowOffset]).toEqual([true, new Vec2(2, -3)]);
    field.shadowOffset = new Vec2();
    expect(textLabel!.shadow).toBe(false);
    field.greyed = true;
    // Green weighs 0.587, and 0.587 × 255 is about 150, hex 96. The field has to remember its own
    // colour beside the grey one, or it could not return below.
    expect(textLabel!.color.toHex()).toBe('#969696');
    field.greyed = false;
    expect(textLabel!.color.toHex()).toBe('#00ff00');
    field.restrict = 'a-z';
    expect(field.restrict).toBe('');
  });

  test('reports user data that cannot be read', () => {
    // Set before the field is made, because the user data is read while it is being built; the
    // stub also keeps the expected error out of the test output.
    const error = vi.spyOn(console, 'error').mockImplementation(() => {});
    input({ data: '{' });
    expect(error).toHaveBeenCalledWith('异常 GTextField readUserData:', expect.any(Error));
    expect(input({ data: { cacheMode: 'char' } }).cacheMode).toBe('char');
    error.mockRestore();
  });
});

/*
 * Checks how a label breaks, measures and shrinks its text on a headless host. The numbers rest on
 * a font size of 20, where a wide sign takes 20 units and a Latin one 10.
 */
import { beforeEach, describe, expect, test } from 'vitest';
import { startHeadless } from '../headless/startHeadless';
import { Font } from './Font';
import { Label, type LabelOverflow } from './Label';
import { SceneNode } from './SceneNode';
import { Transform2D } from './Transform2D';

beforeEach(() => {
  startHeadless();
});

/**
 * The default width of 60 holds three wide signs or six Latin ones.
 */
function labelOf(text: string, overflow: LabelOverflow, width = 60): Label {
  const node = new SceneNode('label');
  node.addComponent(Transform2D).setContentSize(width, 50);
  const label = node.addComponent(Label);
  Object.assign(label, { text, overflow, fontSize: 20, lineHeight: 20 });
  return label;
}

describe('label', () => {
  // In the closing-sign case three wide signs would fill the first line, but the comma may not
  // begin the next, so the sign before it moves down too.
  test.each([
    {
      name: 'one line as wide as its signs',
      text: '宠物abcd',
      overflow: 'none',
      lines: ['宠物abcd'],
      size: [80, 20],
    },
    {
      name: 'wide signs break anywhere',
      text: '宠物升级成功',
      overflow: 'resizeHeight',
      lines: ['宠物升', '级成功'],
      size: [60, 40],
    },
    {
      name: 'no line begins with a closing sign, nor does the sign hang over the edge',
      text: '升级成，功',
      overflow: 'clamp',
      lines: ['升级', '成，功'],
      size: [60, 50],
    },
    {
      name: 'no line ends with an opening sign',
      text: '获得【剑】',
      overflow: 'clamp',
      lines: ['获得', '【剑】'],
      size: [60, 50],
    },
    {
      name: 'words stay whole',
      text: 'abc def gh',
      overflow: 'clamp',
      lines: ['abc', 'def gh'],
      size: [60, 50],
    },
    {
      name: 'a word wider than the line breaks',
      text: 'abcdefgh',
      overflow: 'clamp',
      lines: ['abcdef', 'gh'],
      size: [60, 50],
    },
    { name: 'own line ends hold', text: 'a\n\nb', overflow: 'none', lines: ['a', '', 'b'], size: [10, 60] },
  ] as const)('$name', ({ text, overflow, lines, size }) => {
    const label = labelOf(text, overflow);
    // "none" takes both sizes from the text, "resizeHeight" only the height, here 2 × 20, and
    // "clamp" keeps the box of 60 by 50.
    expect([label.node.width, label.node.height]).toEqual(size);
    expect(label.layout.lines.map((line) => line.text)).toEqual(lines);
  });

  test('shows the words that its font has for some signs', () => {
    const label = labelOf('+10e', 'none');
    label.font = Object.assign(new Font(), { signs: { e: '经验' } });
    // The replacement is what gets measured: 3 × 10 + 2 × 20 = 70.
    expect(label.layout.lines).toEqual([{ text: '+10经验', width: 70 }]);
  });

  test('shrinks into its box and grows again', () => {
    // At size 20 the twelve signs need four lines, 80 units in a box of 50.
    const label = labelOf('宠物升级成功宠物升级成功', 'shrink');
    expect(label.layout.fontSize).toBeLessThan(20);
    expect(label.layout.height).toBeLessThanOrEqual(50);
    label.text = '宠物';
    // Fitting starts again from the label's own size, not from the last shrunken one.
    expect(label.layout.fontSize).toBe(20);
  });
});

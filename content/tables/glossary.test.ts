/*
 * Runs `markWords` on the real glossary, so changing an id or a name used here breaks a case:
 * first mentions become ids, while coloured headings and words before a full-width colon stay
 * plain.
 */
import { expect, test } from 'vitest';
import { markWords } from './glossary';

test.each([
  {
    name: 'each word is marked once, where the text first has it',
    text: '雷击有16%的概率化为轰雷，造成雷击的210%伤害。',
    marked: '<u>lei_ji</u>有16%的概率化为<u>hong_lei</u>，造成雷击的210%伤害。',
  },
  {
    name: 'a heading stays as it is',
    text: '[color=#ffd58a]灭印[/color]\n斩印变为更强的灭印。',
    marked: '[color=#ffd58a]灭印[/color]\n<u>zhan_yin</u>变为更强的<u>mie_yin</u>。',
  },
  {
    name: 'a word that the text explains needs no link',
    text: '电火花：雷击留下电火花。',
    marked: '电火花：<u>lei_ji</u>留下电火花。',
  },
])('$name', ({ text, marked }) => {
  expect(markWords(text)).toBe(marked);
});

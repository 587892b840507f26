/*
 * Merges the pages from a page's tabs with those from its body, and checks the controller that
 * comes out.
 */
import { expect, test } from 'vitest';
import { label, page, tabs } from './kit';
import { byPage } from './layout';

test('a controller has the pages of its tabs and those that no tab leads to', () => {
  const foot = tabs('ctrl', [
    ['goods', '', '商品'],
    ['boxes', '', '宝箱'],
  ]);
  const form = page({ name: 'Shop', title: '商店', back: '', foot }, [
    byPage('ctrl', { goods: label(''), hidden: label('') }),
  ]);
  // `boxes` comes last, as only the tabs name it.
  expect(form.controllers).toEqual({ ctrl: ['goods', 'hidden', 'boxes'] });
});

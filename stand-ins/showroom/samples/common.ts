/*
 * Sample input for the shared pickers, the prompt and the entry description.
 */
import type { Samples } from '../Samples';

/**
 * Twelve chapters, with the second one selected because i counts from 0.
 */
const CHAPTERS = Array.from({ length: 12 }, (_, i) => ({ name: `第${i + 1}章`, bSelect: i === 1 }));

export const commonSamples: Samples = {
  PanelEntryDesc: () => ({ entryId: 'mo_wu' }),
  PanelPicker: () => ({ title: '选择章节', datas: CHAPTERS }),
  PanelPickerBig: () => ({ title: '选择章节', datas: CHAPTERS }),
  PanelPrompt: () => ({
    content: '退出后将失去本关的收获，确定要退出吗？',
    btnTexts: ['确定', '取消'],
    callbacks: [() => true],
  }),
};

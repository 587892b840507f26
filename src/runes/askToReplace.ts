import { mgrTip } from '../ui/feedback/mgrTip';

// A category of runes works in a core or in the resonance, never in both.
const QUESTIONS = {
  resonance: '当前已激活该种类符文的共鸣，装配将会卸下共鸣，是否确认替换？',
  coreRune: '该种类符文已装配在职业核心中，激活共鸣将会卸下符文，是否确认替换？',
} as const;

export function askToReplace(what: keyof typeof QUESTIONS, replace: () => void): void {
  mgrTip.alertPrompt2('', QUESTIONS[what], '确定', '取消', replace);
}

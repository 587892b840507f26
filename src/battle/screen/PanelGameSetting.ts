/*
 * Connects two volume sliders and a switch for the fight words to the managers that hold these
 * settings. On loading, the controls are filled from mgrSound and mgrGameStage; afterwards each
 * change goes straight back to them, so there is no separate step for saving. Leaving the battle
 * is left to the fOnExit callback of whoever opened the panel.
 */
import { mgrSound } from '../../core/managers/mgrSound';
import { GButton } from '../../platform/toolkit/GButton';
import { GGroup } from '../../platform/toolkit/GGroup';
import { bound, own, pages, view } from '../../ui/view';
import { PanelBase } from '../../ui/views/PanelBase';
import type { GameController } from '../runtime/GameController';
import { mgrGameStage } from '../stage/mgrGameStage';
import { CustomGameSetttingSlider } from './CustomGameSetttingSlider';

declare module '../../ui/view' {
  interface Contexts {
    PanelGameSetting: { controller: GameController; fOnExit?: () => void };
  }
}

/** The pause menu. Only its two buttons close it, and the battle stands still until then. */
@view
export class PanelGameSetting extends bound(PanelBase, 'ui://gameSetting/PanelGameSetting', {
  CC_buttonSwitchFightWord: [GButton, 'onClickSwitchFightWord'],
  CC_comMusic: own(() => CustomGameSetttingSlider),
  CC_comSound: own(() => CustomGameSetttingSlider),
  CC_ctrlFightWord: pages(2),
  CC_groupLayout: GGroup,
  cc_button1: [GButton, 'onClickExit'],
  cc_button2: [GButton, 'onClickClose'],
}) {
  override useOpenTween(): boolean {
    return true;
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.comMusic.setValue(mgrSound.getMusicVolmue());
    this.comSound.setValue(mgrSound.getEffectVolume());
    // Attached only after both sliders have their stored values, so filling them in cannot write
    // back through these callbacks.
    this.comMusic.onChangeCb((volume) => mgrSound.setMusicVomue(volume));
    this.comSound.onChangeCb((volume) => mgrSound.setEffectVolume(volume));
    this.refreshFightWord();
  }

  onClickSwitchFightWord(): void {
    mgrGameStage.switchShowFightWord();
    // Read back after the switch, so the player's snapshot holds the new state and agrees with the
    // stage manager.
    this.context.controller.gameContext.playerSnapShot.stageShowFightWord = mgrGameStage.getShowFightWord();
    this.refreshFightWord();
  }

  onClickExit(): void {
    this.close();
    this.context.fOnExit?.();
  }

  private refreshFightWord(): void {
    this.ctrlFightWord.selectedIndex = mgrGameStage.getShowFightWord() ? 0 : 1;
  }
}

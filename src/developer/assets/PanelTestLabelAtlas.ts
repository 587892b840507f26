/*
 * Lays the text assembler's atlas over a holder in the panel once the resources are there. The
 * atlas comes through `doors.text`, is wrapped in a SpriteFrame and goes to a Sprite that
 * `addDrawn` sizes to the holder.
 */
import { doors } from '../../platform/engine/doors';
import { Sprite } from '../../platform/engine/Sprite';
import { SpriteFrame } from '../../platform/engine/SpriteFrame';
import { GButton } from '../../platform/toolkit/GButton';
import { GComponent } from '../../platform/toolkit/GComponent';
import { GTextField } from '../../platform/toolkit/GTextField';
import { bound, view } from '../../ui/view';
import { CustomPanelBase } from '../../ui/views/CustomPanelBase';
import { addDrawn } from '../addDrawn';

/** Shows the picture that all texts are drawn from. */
@view
export class PanelTestLabelAtlas extends bound(CustomPanelBase, 'ui://devtest/PanelTestLabelAtlas', {
  CC_labelTitle: GTextField,
  CC_nodeAtlasRoot: GComponent,
  CC_buttonClose: [GButton, 'onClickClose'],
}) {
  override PANEL_NAME = 'PanelTestLabelAtlas';

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const assembler = doors.text;
    console.log('assembler', assembler);
    // `atlas` is an optional method: without it the result is undefined, which is logged, and no
    // picture is added.
    const atlas = assembler.atlas?.();
    console.log('aData', atlas);
    if (atlas) addDrawn(this.nodeAtlasRoot, Sprite).spriteFrame = new SpriteFrame(atlas);
  }
}

/*
 * Lets two touch areas choose a colour and writes it straight into `obj[key]` while the finger
 * moves. Opening turns the field's present colour into a main colour and two factors. The strip
 * then changes the main colour and the square the factors; both end in `writeResult`, which works
 * out the shares, stores the colour, shows it and calls back. Neither area writes until the
 * square's material has loaded.
 */
import { Panels } from '../../config/Panels';
import { clamp } from '../../core/helpers/values';
import { loadRes, loadSpriteFrameKeepSize } from '../../core/scene/assets';
import type { Material } from '../../platform/engine/Material';
import { Sprite } from '../../platform/engine/Sprite';
import type { Color } from '../../platform/math/Color';
import { GComponent } from '../../platform/toolkit/GComponent';
import { GTextField } from '../../platform/toolkit/GTextField';
import { GGraph } from '../../ui/controls/GGraph';
import { FguiTools } from '../../ui/FguiTools';
import { bound, view } from '../../ui/view';
import { ViewManager } from '../../ui/views/ViewManager';
import { addDrawn } from '../addDrawn';
import { ClearPopupBase } from './ClearPopupBase';
import { choiceOf, colorOf, HUE_STOPS, hueAt, type Shares, sharesOf } from './colorShares';

declare module '../../ui/view' {
  interface Contexts {
    /**
     * `obj[key]` must already hold a Color when the panel opens, since its hex text is shown at
     * once.
     */
    PanelColorEditor: { obj: Record<string, any>; key: string; callback?: () => void };
  }
}

/** Edits a colour field of any object: the hue on a strip, saturation and brightness in a square. */
@view
export class PanelColorEditor extends bound(ClearPopupBase, 'ui://base/PanelColorEditor', {
  CC_spriteLeft: GComponent,
  CC_spriteRight: GComponent,
  CC_graphLeftPoint: GGraph,
  CC_graphRightPoint: GGraph,
  CC_graphResultColor: GGraph,
  CC_labelColor: GTextField,
}) {
  override PANEL_NAME = '无效';
  mainColor = HUE_STOPS[0];
  colorXFactor = 0;
  colorYFactor = 0;
  resultColor: Shares = [1, 1, 1, 1];
  private squareMaterial: Material | null = null;

  static open(obj: object, key: string, callback?: () => void): void {
    ViewManager.openPanel(Panels.PanelColorEditor, { obj, key, callback });
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const color: Color = this.context.obj[this.context.key];
    // The choice goes onto the panel's own fields first, because `sharesOf` and `placeRightPoint`
    // read them from there. Opening shows the colour but neither writes the field nor calls back.
    Object.assign(this, choiceOf(color));
    this.resultColor = sharesOf(this);
    this.placeRightPoint();
    this.showColor(color);

    this.paint(this.spriteLeft, '2d/materials/MELeftColor');
    this.paint(this.spriteRight, '2d/materials/MERightColor', (material) => {
      this.squareMaterial = material;
      material.setProperty('mainColor', this.mainColor);
    });
    followTouch(this.spriteLeft, (_, down) => this.chooseHue(down));
    followTouch(this.spriteRight, (across, down) => {
      this.colorXFactor = across;
      this.colorYFactor = down;
      this.placeRightPoint();
      if (this.squareMaterial) this.writeResult();
    });
  }

  override adapterResolution(): void {
    this.setCorner(0, 0);
    this.placeShadow();
  }

  private paint(holder: GComponent, path: string, loaded?: (material: Material) => void): void {
    const sprite = addDrawn(holder, Sprite);
    loadSpriteFrameKeepSize(sprite, '2d/common/white');
    loadRes(path, 'material', (_, material) => {
      // The load may end after the panel is disposed, or bring no material; then the sprite keeps
      // what it has and `loaded` is not called.
      if (!material || this.isDisposed) return;
      sprite.sharedMaterial = material;
      loaded?.(sprite.material!);
    });
  }

  private chooseHue(down: number): void {
    if (!this.squareMaterial) return;
    this.graphLeftPoint.y = this.spriteLeft.y + down * this.spriteLeft.height;
    this.mainColor = hueAt(down);
    this.squareMaterial.setProperty('mainColor', this.mainColor);
    this.writeResult();
  }

  private placeRightPoint(): void {
    const { x, y, width, height } = this.spriteRight;
    // With the square at x 300 and 200 wide, a factor of 0.25 puts the point at 350.
    this.graphRightPoint.setPosition(x + this.colorXFactor * width, y + this.colorYFactor * height);
  }

  private writeResult(): void {
    const { obj, key, callback } = this.context;
    this.resultColor = sharesOf(this);
    const color = colorOf(this.resultColor);
    // Assigned before the callback runs, so that the callback finds the new colour in the object.
    obj[key] = color;
    this.showColor(color);
    callback?.();
  }

  private showColor(color: Color): void {
    this.labelColor.text = color.toHex();
    this.graphResultColor.color = color;
  }
}

/** Tells where the finger is, in shares of the area's size, also after it has left the area. */
function followTouch(area: GComponent, moved: (across: number, down: number) => void): void {
  FguiTools.registerTouchHandler(area, ({ bBegin, bMove, pos }) => {
    // A press counts like a move, so a tap is enough to choose; lifting the finger changes
    // nothing.
    if (!bBegin && !bMove) return;
    const { x, y } = area.globalToLocal(pos.x, pos.y);
    // On an area 200 wide, a finger at 250 gives 1.25 and is held at 1; one at -30 is held at 0.
    moved(clamp(x / area.width, 0, 1), clamp(y / area.height, 0, 1));
  });
}

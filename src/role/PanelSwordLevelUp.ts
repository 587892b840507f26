/*
 * Shows up to three attribute gains and reports the ids the player takes. The opener passes level,
 * gains and callback as the context; loading turns the gains into labels and buttons, and every
 * tap ends in the same closing step.
 */
import { game_getAttributeName } from '../config/attributes';
import { GButton } from '../platform/toolkit/GButton';
import { GImage } from '../platform/toolkit/GImage';
import { GTextField } from '../platform/toolkit/GTextField';
import { bound, view } from '../ui/view';
import { CustomPanelBase } from '../ui/views/CustomPanelBase';

declare module '../ui/view' {
  interface Contexts {
    PanelSwordLevelUp: {
      level: number;
      attributes: Readonly<Record<string, number>>;
      callback?: (attributeIds: string[]) => void;
    };
  }
}

/** Offers one of three gains of a new level, or all of them. The game does not list it, so nothing opens it by name. */
@view
export class PanelSwordLevelUp extends bound(CustomPanelBase, 'ui://levelUp/PanelSwordLevelUp', {
  CC_labelLevel: GTextField,
  CC_labelAttri1: GTextField,
  CC_labelAttri2: GTextField,
  CC_labelAttri3: GTextField,
  CC_buttonAttri1: GImage,
  CC_buttonAttri2: GImage,
  CC_buttonAttri3: GImage,
  CC_buttonAllGet: [GButton, 'onClickAllGet'],
}) {
  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const { level, attributes } = this.context;
    this.labelLevel.text = String(level);
    for (const place of [1, 2, 3] as const) {
      // Places follow the key order of the object. With ATTACK and HP given, place 3 finds no id,
      // so its label is blank and its button hidden and untouchable.
      const id = Object.keys(attributes)[place - 1];
      const button = this[`buttonAttri${place}`];
      this[`labelAttri${place}`].text = id ? `${game_getAttributeName(id)}+${attributes[id]}` : '';
      button.visible = button.touchable = !!id;
      button.onClick(() => this.choose([id]));
    }
  }

  /**
   * Takes every key of the context, even those beyond the three places shown.
   */
  onClickAllGet(): void {
    this.choose(Object.keys(this.context.attributes));
  }

  /**
   * Closing comes first, so the callback runs after the panel has been told to close.
   */
  private choose(attributeIds: string[]): void {
    this.close();
    this.context.callback?.(attributeIds);
  }
}

/*
 * Boots the game from its first scene. The bare imports run their modules for their effects alone,
 * so they must stay although no name is taken from them. `onLoad` settles which interface packages
 * stay in memory, then `start` installs the text hooks, configures the view manager, runs the
 * initializer and opens the first panel. The shared classes are taken from `links` inside the
 * methods, when they are needed, and not while the modules load.
 */
import { db } from '../config/db';
import { Panels } from '../config/Panels';
import { Component } from '../platform/engine/Component';
import { registerComponent } from '../platform/engine/componentRegistry';
import { scenes } from '../platform/engine/scenes';
import { screen } from '../platform/engine/screen';
import { frameworkParts } from './frameworkParts';
import { Global } from './Global';
import { _parseClickable, type RichTextField, registerRichTextClick } from './glossary';
import { Initializer } from './Initializer';
import './EMPTY_COMPONENT';
import './linkEngine';
import './QuickTween';
import '../net/ServerProxy';
import { links } from './links';
import { mgrSound } from './mgrSound';

/** Never released once they are loaded. */
const LASTING_PACKAGES = ['base', 'channel', 'game', 'gameLoading', 'itemEff', 'gotItem'];

/** Stay after their last view has closed, unless the player has asked for the memory. */
const KEPT_PACKAGES = [
  'main',
  'mainCamp',
  'mainProp',
  'mainPropIcon',
  'mainRole',
  'roleSkin',
  'playerInfo',
  'panelTalent',
  'pet',
  'stage',
  'shop',
  'customShopItem',
  'pay',
  'payCurrency',
  'itemEff2',
  'panelRoleLevelAd',
  'panelProfession',
  'wuhun',
  'wuHunTeXiao',
  'blacksmith',
  'equipment',
  'panelRoleAttributeDetail',
  'equipQualityIcon',
];

/**
 * Only logged, see `start`.
 */
const SCENE_EVENTS = ['design-resolution-changed', 'canvas-resize', 'orientation-change'];

/**
 * Turns a package name into its asset path: "base" becomes "fgui/base".
 */
const pathsOf = (packages: readonly string[]) => packages.map((name) => `fgui/${name}`);

/** Of the main scene: brings everything up and hands over to the loading panel. */
export class main extends Component {
  override onLoad(): void {
    const { FguiViewBase } = links;
    FguiViewBase.openGUIPackageAutoRelease(pathsOf(LASTING_PACKAGES));
    FguiViewBase.swapAssetReferenceEnable(true);
    FguiViewBase.markOutKeepGUIPackage(pathsOf(KEPT_PACKAGES));
    // The channel part is optional; without it there is no debug view to switch off.
    if (frameworkParts.ChannelManager) frameworkParts.ChannelManager.DEBUG_VIEW = false;
  }

  override start(): void {
    const { ViewManager, PanelBase } = links;
    // Comes before any panel is opened here, so that the loading panel's texts already go through
    // the hooks.
    this.overrideSomeMethods();
    ViewManager.init(Global.RESOLUTION_CONFIG);
    ViewManager.setButtonClickSoundHandler(() => mgrSound.playSound('ui_click'));
    screen.orientation = 'portrait';
    PanelBase.setShadowAlpha(0.9);
    ViewManager.setDefaultPanelSingle(true);
    // These two panels are exceptions to the single-panel default set just above.
    ViewManager.setCanOpenMultiPanel(Panels.PanelPrompt, true);
    ViewManager.setCanOpenMultiPanel(Panels.PanelItemDetail, true);
    console.log('main.start');
    Initializer.init();
    ViewManager.setLabelLetterFontSize(2048, 2048);
    console.info('游戏版本信息：');
    console.info(`BuildChannel:[${Global.BUILD_CHANNEL}]`);
    console.info(`BuildVersion:[${Global.BUILD_VERSION}]`);
    console.info(`BuildHash:[${Global.BUILD_HASH}]`);
    // The listeners go on the scene that is current at this moment, and nothing here removes them.
    for (const name of SCENE_EVENTS) {
      scenes.current.on(name, (value) => console.log(`scne.on ${name}`, value));
    }
    // Last on purpose: sounds, panel defaults and the initializer's work have all been started by
    // now.
    ViewManager.openPanel(Panels.PanelLoading);
  }

  /** Every rich text of the program shows its glossary words as links. */
  overrideSomeMethods(): void {
    // Both hooks sit on the class and not on one field: the first rewrites the text, the second
    // makes the field's links clickable.
    links.GRichTextField.rewrite = _parseClickable;
    links.GRichTextField.onTextSet = (field: RichTextField) => registerRichTextClick(field, openEntry);
  }
}

/**
 * A click on a glossary link ends here. An id without a row in the entry table does nothing, so no
 * empty panel opens.
 */
function openEntry(entryId: string): void {
  if (db.get_from_entry_desc_db(entryId)) links.ViewManager.openPanel(Panels.PanelEntryDesc, { entryId });
}

registerComponent('main', main);

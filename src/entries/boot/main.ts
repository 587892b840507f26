/*
 * Brings up the main scene. The imports without names are there for their side effects, such as
 * filling the engine link. `onLoad` then settles which UI packages stay in memory, and `start`
 * installs the text hooks, configures the views, runs `Initializer` and ends by opening the
 * loading panel.
 */
import { ChannelManager } from '../../channel/ChannelManager';
import { db } from '../../config/db';
import { Panels } from '../../config/Panels';
import { Global } from '../../core/Global';
import { _parseClickable, registerRichTextClick, spellOutWords } from '../../core/scene/glossary';
import { Component } from '../../platform/engine/Component';
import { registerComponent } from '../../platform/engine/componentRegistry';
import { scenes } from '../../platform/engine/scenes';
import { screen } from '../../platform/engine/screen';
import type { GObject } from '../../platform/toolkit/GObject';
import { GTextField } from '../../platform/toolkit/GTextField';
import { GRichTextField } from '../../ui/controls/GRichTextField';
import { FguiViewBase } from '../../ui/views/FguiViewBase';
import { PanelBase } from '../../ui/views/PanelBase';
import { ViewManager } from '../../ui/views/ViewManager';
import { Initializer } from './Initializer';
import './EMPTY_COMPONENT';
import './linkEngine';
import '../../core/scene/QuickTween';
import '../../core/scene/tweens';
import '../../core/CTools';
import '../../net/ServerProxy';
import '../../ui/controls/installControls';
import { mgrSound } from '../../core/managers/mgrSound';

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

const SCENE_EVENTS = ['design-resolution-changed', 'canvas-resize', 'orientation-change'];

const pathsOf = (packages: readonly string[]) => packages.map((name) => `fgui/${name}`);

/** The main scene's component: brings everything up and hands over to the loading panel. */
export class main extends Component {
  /**
   * The engine calls this before `start`, so the package rules stand before the first panel opens.
   */
  override onLoad(): void {
    FguiViewBase.openGUIPackageAutoRelease(pathsOf(LASTING_PACKAGES));
    FguiViewBase.swapAssetReferenceEnable(true);
    FguiViewBase.markOutKeepGUIPackage(pathsOf(KEPT_PACKAGES));
    ChannelManager.DEBUG_VIEW = false;
  }

  override start(): void {
    // The hooks are static and act when a text is set, so they go in before any view is opened; an
    // earlier text would keep its raw markup.
    this.overrideSomeMethods();
    ViewManager.init(Global.RESOLUTION_CONFIG);
    ViewManager.setButtonClickSoundHandler(() => mgrSound.playSound('ui_click'));
    screen.orientation = 'portrait';
    PanelBase.setShadowAlpha(0.9);
    ViewManager.setDefaultPanelSingle(true);
    // These two panels are exceptions to the default set just above.
    ViewManager.setCanOpenMultiPanel(Panels.PanelPrompt, true);
    ViewManager.setCanOpenMultiPanel(Panels.PanelItemDetail, true);
    console.log('main.start');
    Initializer.init();
    ViewManager.setLabelLetterFontSize(2048, 2048);
    console.info('游戏版本信息：');
    console.info(`BuildChannel:[${Global.BUILD_CHANNEL}]`);
    console.info(`BuildVersion:[${Global.BUILD_VERSION}]`);
    console.info(`BuildHash:[${Global.BUILD_HASH}]`);
    for (const name of SCENE_EVENTS) {
      // The listeners belong to the scene that is current now, and they only log.
      scenes.current.on(name, (value) => console.log(`scne.on ${name}`, value));
    }
    // Opened last, so that the panel finds the settings and `Initializer`'s work done.
    ViewManager.openPanel(Panels.PanelLoading);
  }

  /** Texts show the names of their glossary words, as links wherever a tap can reach them. */
  overrideSomeMethods(): void {
    // A plain field gets no links, so its glossary words are simply replaced by their names.
    GTextField.rewrite = spellOutWords;
    // For the id "burn", a reachable field gets a link around the name, while one that no tap can
    // reach gets the bare name, leaving `_parseClickable` no glossary word to link.
    GRichTextField.rewrite = (text, field) =>
      _parseClickable(takesTouches(field) ? text : spellOutWords(text));
    GRichTextField.onTextSet = (field) => registerRichTextClick(field, openEntry);
  }
}

/**
 * Walks up the parents: one untouchable ancestor is enough to cut off the field. Running past the
 * top counts as reachable, and so does a field that has no parent yet.
 */
function takesTouches(object: GObject | null | undefined): boolean {
  return !object || (object.touchable && takesTouches(object.parent));
}

/**
 * An id without a row in the table is ignored, so the panel is not opened with nothing to explain.
 */
function openEntry(entryId: string): void {
  if (db.get_from_entry_desc_db(entryId)) ViewManager.openPanel(Panels.PanelEntryDesc, { entryId });
}

registerComponent('main', main);

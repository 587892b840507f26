/*
 * Opens panels on layer roots under one common root, enters scenes, and fits the interface to the
 * window. Classes are registered by name first; a name then leads to a class, a new view and, for
 * a panel, the root of its layer. No list of open panels is kept: queries walk the children of the
 * layer roots. An event and a check at each frame both lead to one routine that stores the sizes
 * and then lays out what is there. `init` comes before the rest, since it sets the configuration
 * and makes the root.
 */
import type { Panels } from '../../config/Panels';
import { BaseMsg } from '../../core/bus/BaseMsg';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { ResolutionAdapterMode } from '../../core/GlobalBase';
import { links } from '../../core/links';
import type { Camera } from '../../platform/engine/Camera';
import { Canvas2D } from '../../platform/engine/Canvas2D';
import type { Component, ComponentClass } from '../../platform/engine/Component';
import { frame } from '../../platform/engine/frame';
import { guard } from '../../platform/engine/guard';
import type { SceneNode } from '../../platform/engine/SceneNode';
import { scenes } from '../../platform/engine/scenes';
import { screen } from '../../platform/engine/screen';
import { ccIsValid } from '../../platform/engine/validity';
import { Color } from '../../platform/math/Color';
import type { Point } from '../../platform/math/points';
import { Vec2 } from '../../platform/math/Vec2';
import { Vec3 } from '../../platform/math/Vec3';
import { GComponent } from '../../platform/toolkit/GComponent';
import type { GObject } from '../../platform/toolkit/GObject';
import { GRoot } from '../../platform/toolkit/GRoot';
import { TRANSITION_GOES_ON } from '../../platform/toolkit/GTransition';
import { GUIObjectFactory } from '../../platform/toolkit/GUIObjectFactory';
import { objectOf } from '../../platform/toolkit/ObjectTransform';
import type { WithContext } from '../view';
import { FguiViewLayer } from './FguiViewLayer';
import { fitScreen, type ResolutionConfig } from './fitScreen';
import { makeCanvas, UI_CANVAS } from './makeCanvas';
import type { PrefabBase } from './PrefabBase';
import type { SceneBase } from './SceneBase';
import { checkSceneCameras, keepScreenCleared } from './sceneCameras';
import { ViewLocator } from './ViewLocator';
import {
  allEventHandlers,
  describeViewEvent,
  registerViewEvent,
  sendViewMessage,
  triggerViewEvent,
  unregisterViewEvent,
} from './viewEvents';
import { type FinderRequest, finderMessageOf } from './viewProtocol';
import {
  declarationOf,
  type Panel,
  type PanelCallback,
  type View,
  type ViewClassOf,
  type ViewContext,
} from './viewTypes';

type Launched = (error: Error | null, scene: SceneNode | null) => void;
type Opening = [onOpened?: PanelCallback, bImmediately?: boolean, onBeforeOpen?: PanelCallback];
interface EdgeView extends GObject {
  refreshEdge(): void;
}

/**
 * Set on a layer's root and on its node alike, so that either of them can be told from other
 * objects.
 */
declare module '../../platform/engine/SceneNode' {
  interface SceneNode {
    __b_layer_root?: boolean;
  }
}
declare module '../../platform/toolkit/GComponent' {
  interface GComponent {
    __b_layer_root?: boolean;
  }
}

/**
 * The name under which `refreshScreenEdge` finds the view that it added at an earlier layout.
 */
const EDGE_VIEW = 'SCREEN_EDGE';

/** The way to every screen: panels on their layers, scenes, sizes, and the views' events. */
export class ViewManager {
  static resolutionConfig: ResolutionConfig;
  static fguiCanvas: Canvas2D;
  static fguiCamera: Camera;
  static autoGenClearCameraColor = new Color(0, 0, 0, 255);
  static bInited = false;
  /** Size of the picture from which letters are drawn; a host without one needs none. */
  static readonly letterSheet = { width: 2048, height: 2048 };

  static readonly viewName_2_panelViewClass = new Map<string, ViewClassOf<Panel>>();
  static readonly sceneName_2_sceneViewClass = new Map<string, ViewClassOf<SceneBase>>();
  static readonly viewName_2_customViewClass = new Map<string, ViewClassOf<GObject>>();
  static readonly prefabName_2_prefabViewClass = new Map<string, ViewClassOf<PrefabBase>>();

  /** Names of panels that `getTopPanel` passes over. */
  static readonly ignoreTopPanels: string[] = [];
  static readonly allEventHandlers = allEventHandlers;
  static bDebugEvent = false;

  /** From the highest layer down. */
  private static _reverse_sorting_layers: FguiViewLayer[] = [];
  /**
   * Zero until the first layout. The "adapter" sizes are those of the panels' rectangle, the
   * "full" ones those of the whole screen.
   */
  private static _adapterWidth = 0;
  private static _adapterHeight = 0;
  private static _fullWidth = 0;
  private static _fullHeight = 0;
  /**
   * The window size of the last layout, in the window's own units. `checkFrame` compares against
   * it.
   */
  private static _lastDeviceWidth = 0;
  private static _lastDeviceHeight = 0;
  private static _bDefaultPanelSingle = false;
  /**
   * Names that are missing here, or set to false, follow the default.
   */
  private static readonly _canOpenMultiPanel = new Map<string, boolean>();
  private static buttonClickSoundHandler: (() => void) | undefined;

  // ---- set-up ----

  static init(config: ResolutionConfig): void {
    // The layers map both ways, from name to number and back, so the names have to be filtered
    // out. The order from high to low is what `getLayerRoots` and the searches built on it rely
    // on.
    ViewManager._reverse_sorting_layers = Object.values(FguiViewLayer)
      .filter((value): value is FguiViewLayer => typeof value === 'number')
      .sort((a, b) => b - a);
    ViewManager.resolutionConfig = config;
    // A canvas that the scene already has is used before a new one is made.
    ViewManager.fguiCanvas = scenes.current.getChildByName(UI_CANVAS)?.getComponent(Canvas2D) ?? makeCanvas();
    ViewManager.fguiCamera = ViewManager.fguiCanvas.camera!;
    GRoot.create(ViewManager.fguiCanvas.node);
    screen.events.on('canvas-resize', ViewManager.updateResulation, ViewManager);
    frame.events.on('after-update', ViewManager.checkFrame, ViewManager);
    // Comes after the canvas and the root are made, because the layout passes over whatever does
    // not exist yet.
    ViewManager.updateResulation();
    checkSceneCameras();
    ViewManager.bInited = true;
  }

  /** Only one panel of a name can then be open, but for the names given to `setCanOpenMultiPanel`. */
  static setDefaultPanelSingle(flag: boolean): void {
    ViewManager._bDefaultPanelSingle = flag;
  }
  static setCanOpenMultiPanel(viewName: string, flag: boolean): void {
    ViewManager._canOpenMultiPanel.set(viewName, flag);
  }
  static setButtonClickSoundHandler(fn: () => void): void {
    ViewManager.buttonClickSoundHandler = fn;
  }
  static triggerButtonClickSound(): void {
    if (typeof ViewManager.buttonClickSoundHandler === 'function') ViewManager.buttonClickSoundHandler();
  }
  /** Sets the size of the common picture from which some texts are drawn letter by letter. */
  static setLabelLetterFontSize(width: number, height: number): void {
    // Changes the fields of the one object, so a reference taken earlier sees the new size.
    Object.assign(ViewManager.letterSheet, { width, height });
  }

  // ---- classes ----

  static registerSceneViewClass(viewClass: ViewClassOf<SceneBase>): void {
    // A class registered later under the same name takes the place of the earlier one. The other
    // three registries work alike.
    ViewManager.sceneName_2_sceneViewClass.set(declarationOf(viewClass).VIEW_NAME, viewClass);
  }
  static registerPanelViewClass(viewClass: ViewClassOf<Panel>): void {
    ViewManager.viewName_2_panelViewClass.set(declarationOf(viewClass).VIEW_NAME, viewClass);
  }
  static registerCustomViewClass(viewClass: ViewClassOf<GObject>): void {
    ViewManager.viewName_2_customViewClass.set(declarationOf(viewClass).VIEW_NAME, viewClass);
  }
  static registerPrefabViewClass(viewClass: ViewClassOf<PrefabBase>): void {
    ViewManager.prefabName_2_prefabViewClass.set(declarationOf(viewClass).VIEW_NAME, viewClass);
  }
  static isSceneViewName(name: string): boolean {
    return ViewManager.sceneName_2_sceneViewClass.has(name);
  }
  static isPanelViewName(name: string): boolean {
    return ViewManager.viewName_2_panelViewClass.has(name);
  }
  static isCustomViewName(name: string): boolean {
    return ViewManager.viewName_2_customViewClass.has(name);
  }
  static isPrefabViewName(name: string): boolean {
    return ViewManager.prefabName_2_prefabViewClass.has(name);
  }
  static isPrefabViewClass(viewClass: unknown): boolean {
    return ViewManager.isPrefabViewName((viewClass as { VIEW_NAME?: string })?.VIEW_NAME ?? '');
  }
  static getPrefabViewClass(name: string): ViewClassOf<PrefabBase> | undefined {
    return ViewManager.prefabName_2_prefabViewClass.get(name);
  }

  // ---- screen ----

  /** Panels lay themselves out inside this rectangle, in design units. */
  static get width(): number {
    return ViewManager._adapterWidth;
  }
  static get height(): number {
    return ViewManager._adapterHeight;
  }
  /** The whole visible screen, in design units. */
  static get fullWidth(): number {
    return ViewManager._fullWidth;
  }
  static get fullHeight(): number {
    return ViewManager._fullHeight;
  }

  /** Where the rectangle of the panels begins on the whole screen: it lies in the middle. */
  static get margin(): Point {
    // With a full width of 1706.67 and a width of 960, x is 373.33. Where both heights are 1280, y
    // is 0.
    const { width, height, fullWidth, fullHeight } = ViewManager;
    return { x: (fullWidth - width) / 2, y: (fullHeight - height) / 2 };
  }

  /**
   * Works out the sizes from the shape of the window, stores them, and only then moves the canvas,
   * panels and layers, which read the stored values.
   */
  static updateResulation(): void {
    const { windowWidth, windowHeight } = screen;
    // A minimised window has no size to go by.
    if (!windowWidth || !windowHeight) return;
    const { width, height, fullWidth, fullHeight, policy } = fitScreen(
      ViewManager.resolutionConfig,
      windowWidth / windowHeight,
    );
    ViewManager._adapterWidth = width;
    ViewManager._adapterHeight = height;
    // The full size is kept on the screen object as well, so both have to change together.
    ViewManager._fullWidth = screen.fullWidth = fullWidth;
    ViewManager._fullHeight = screen.fullHeight = fullHeight;
    ViewManager._lastDeviceWidth = windowWidth;
    ViewManager._lastDeviceHeight = windowHeight;
    screen.setDesignSize(width, height, policy);
    const canvas = ViewManager.fguiCanvas?.node;
    // There may be no canvas yet, or one that has been destroyed.
    if (ccIsValid(canvas)) {
      canvas.transform2D?.setContentSize(fullWidth, fullHeight);
      canvas.setPosition(fullWidth / 2, fullHeight / 2);
    }
    if (GRoot.exists) ViewManager.layOut();
    // Sent last, so that listeners find the new sizes and panels that are already laid out.
    MsgHandler.sendMsg(BaseMsg.VIEW_MANAGER_RESULATION_CHANGED);
  }

  /** The root comes first: the shade behind a panel takes its size. */
  private static layOut(): void {
    GRoot.inst.onWindowResize();
    // A panel that still loads has no children to place, and lays itself out when it has.
    for (const panel of ViewManager.getPanels()) {
      // Guarded one by one, so that a panel that fails does not keep the others from their layout.
      if (panel.isResourceLoaded()) guard(() => panel.adapterResolution());
    }
    // The roots are moved too, because the margin changes with the sizes.
    for (const root of ViewManager.getLayerRoots()) placeLayerRoot(root);
    guard(ViewManager.refreshScreenEdge);
  }

  private static refreshScreenEdge(): void {
    // Brings the edge view in line with the mode: it is made, refreshed or disposed of. Running it
    // again with the same mode makes no second one, as the first is found by its name.
    const { adapterMode, edgeViewUrl } = ViewManager.resolutionConfig;
    const wanted = adapterMode === ResolutionAdapterMode.edge;
    // When no edges are wanted, the root is only looked up, so that none is made just to find it
    // empty.
    const root = ViewManager.getLayerRoot(FguiViewLayer.screenEdge, !wanted);
    const edge = root?.getChild<EdgeView>(EDGE_VIEW);
    if (!wanted) {
      edge?.dispose();
      return;
    }
    if (edge) {
      edge.refreshEdge();
      return;
    }
    const edgeClass = GUIObjectFactory.extensions.get(edgeViewUrl);
    // The configured address may have no class registered for it; the layer then stays empty.
    if (!edgeClass) return;
    const made = new edgeClass();
    made.name = EDGE_VIEW;
    // The root is there for certain: this runs only while GRoot exists, and in this branch the
    // layer may be created.
    root!.addChild(made);
  }

  static setResulationAdapterMode(mode: ResolutionAdapterMode): void {
    // The same mode again costs no layout. A new one is written into the configuration object that
    // was given to `init`.
    if (mode === ViewManager.resolutionConfig.adapterMode) return;
    ViewManager.resolutionConfig.adapterMode = mode;
    ViewManager.updateResulation();
  }

  /**
   * Takes the margin off x and adds it to y; `convertFullPosToAdapterPos` does the exact reverse.
   * With a margin of 373.33 and 0, x goes from 400 to 26.67. The result is written into `out` and
   * returned, so a caller can reuse one vector.
   */
  static convertAdapterPosToFullPos(pos: Point, out = new Vec3()): Vec3 {
    const { x, y } = ViewManager.margin;
    return out.set(pos.x - x, pos.y + y, pos.z ?? 0);
  }
  static convertFullPosToAdapterPos(pos: Point, out = new Vec3()): Vec3 {
    const { x, y } = ViewManager.margin;
    return out.set(pos.x + x, pos.y - y, pos.z ?? 0);
  }

  /** A layer's root is made at its first use, and stays for good. */
  static getLayerRoot(layer: FguiViewLayer, bNoCreate = false): GComponent | undefined {
    // Before `init` there is nothing to hang a layer on. Callers have to expect undefined, even
    // when they allow creation.
    if (!GRoot.exists) return undefined;
    const name = FguiViewLayer[layer];
    const found = GRoot.inst.getChild<GComponent>(name);
    if (found || bNoCreate) return found;
    const root = new GComponent();
    root.name = name;
    root.opaque = false;
    root.__b_layer_root = root.node.__b_layer_root = true;
    // Layers that follow each other lie 100 apart: layer 0 gets 1100 and layer 2 gets 1300. The
    // sum stays above zero for layers from -10 up.
    root.sortingOrder = 100 * (layer + 11);
    // Placed here because the next layout may be long in coming.
    placeLayerRoot(root);
    return GRoot.inst.addChild(root);
  }
  /** The roots that exist, from the highest layer down. */
  static getLayerRoots(): GComponent[] {
    // The empty list drops layers that have no root yet, and asking with `true` keeps the query
    // from making them.
    return ViewManager._reverse_sorting_layers.flatMap(
      (layer) => ViewManager.getLayerRoot(layer, true) ?? [],
    );
  }

  /**
   * Catches a change of size that no event has told of. While a window is minimised the sizes go
   * on differing, and `updateResulation` returns early until there is a size again.
   */
  private static checkFrame(): void {
    const { windowWidth, windowHeight } = screen;
    if (windowWidth !== ViewManager._lastDeviceWidth || windowHeight !== ViewManager._lastDeviceHeight) {
      ViewManager.updateResulation();
    }
    keepScreenCleared(ViewManager.autoGenClearCameraColor);
  }

  // ---- scenes ----

  /** Open panels stay. */
  static enterScene(
    sceneOrName: string | SceneBase,
    onLaunched?: Launched | null,
    onUnloaded?: (() => void) | null,
  ): void {
    // Has to come before the load, since the running transitions must outlast the change of scene.
    holdTransitions();
    const view = typeof sceneOrName === 'string' ? undefined : sceneOrName;
    // A view made by the caller carries its own scene name; otherwise the name itself was given.
    const name = view?.viewName ?? (sceneOrName as string);
    scenes.load(
      name,
      (error, scene) => {
        if (error || !scene) {
          console.warn('mgrScene.enterScene loadScene has error:', error);
          onLaunched?.(error, scene);
          return;
        }
        const viewClass = ViewManager.sceneName_2_sceneViewClass.get(name);
        // The caller's own view goes first, then a new one of the registered class. A scene with
        // neither runs without a view.
        (view ?? (viewClass && new viewClass()))?.bindScene(scene);
        // By now the new scene is in place, so the transitions get their own options back before
        // the caller is told.
        releaseTransitions();
        checkSceneCameras();
        onLaunched?.(null, scene);
      },
      () => onUnloaded?.(),
    );
  }
  static isSceneRunning(name: string): boolean {
    return scenes.current.name === name;
  }

  // ---- panels ----

  /**
   * Returns nothing when the panel is refused: its name is unknown, or it is open already. Where the compiler
   * asks for a `PanelBase` in place of a name, the panel's context is missing.
   */
  static openPanel<P extends Panel>(
    panel: P,
    onOpened?: PanelCallback,
    bImmediately?: boolean,
    ignored?: unknown,
    onBeforeOpen?: PanelCallback,
  ): P | undefined;
  static openPanel<Name extends Panels>(
    viewName: Name,
    ...rest: WithContext<Name, Opening>
  ): Panel | undefined;
  /**
   * The two forms order their arguments differently. After a panel come `onOpened`,
   * `bImmediately`, an ignored one and `onBeforeOpen`; after a name come the context, `onOpened`,
   * `bImmediately` and `onBeforeOpen`. The last is at index 3 in both.
   */
  static openPanel(nameOrPanel: string | Panel, ...rest: any[]): Panel | undefined {
    const onBeforeOpen: PanelCallback = rest[3];
    if (typeof nameOrPanel !== 'string') {
      if (!ViewManager.refuses(nameOrPanel.viewName)) {
        return ViewManager.showPanel(nameOrPanel, rest[1], rest[0], onBeforeOpen);
      }
      // The caller has already made this panel, so a refusal has to close it. With a name, the
      // refusal comes before anything is made.
      nameOrPanel.close();
      return undefined;
    }
    const [context, onOpened, bImmediately] = rest;
    if (ViewManager.refuses(nameOrPanel)) return undefined;
    const panel = ViewManager.makePanel('openPanel', nameOrPanel, context);
    return panel && ViewManager.showPanel(panel, bImmediately, onOpened, onBeforeOpen);
  }

  /** For a name that a table, a guide or a developer gives: nothing checks that the context fits the panel. */
  static openPanelNamed<P extends Panel = Panel>(
    viewName: string,
    context?: ViewContext | null,
    ...rest: Opening
  ): P | undefined {
    // The casts only satisfy the typed overload. At run time the name is looked up like any other,
    // and an unknown one gives a warning and undefined.
    return ViewManager.openPanel(viewName as 'PanelMain', context as never, ...rest) as P | undefined;
  }

  private static refuses(viewName: string): boolean {
    // Refuses only if single panels are the default, the name is not exempt, and a panel of that
    // name is open and not closing.
    if (!ViewManager._bDefaultPanelSingle || ViewManager._canOpenMultiPanel.get(viewName)) return false;
    if (!ViewManager.isPanelOpeningAndNotClose(viewName)) return false;
    console.warn(`单例弹窗模式下，尝试打开多个${viewName}失败，已有`);
    return true;
  }

  private static showPanel<P extends Panel>(
    panel: P,
    bImmediately: unknown,
    onOpened: PanelCallback | undefined,
    onBeforeOpen: PanelCallback | undefined,
  ): P | undefined {
    // Without a root, before `init`, the panel is neither added nor opened.
    const root = ViewManager.getLayerRoot(panel.getFguiViewLayer());
    if (!root) return undefined;
    // The panel is on its layer before it opens, so `getPanels` already finds it while it opens.
    root.addChild(panel);
    panel.open(!!bImmediately, onOpened, onBeforeOpen);
    return panel;
  }

  /** Makes a panel that is neither on a layer nor open yet. */
  static createPanel<Name extends Panels>(
    viewName: Name,
    ...[context]: WithContext<Name>
  ): Panel | undefined {
    return ViewManager.makePanel('createPanel', viewName, context as ViewContext);
  }
  private static makePanel(
    operation: string,
    viewName: string,
    context?: ViewContext | null,
  ): Panel | undefined {
    const panelClass = ViewManager.viewName_2_panelViewClass.get(viewName);
    if (panelClass) return new panelClass(context);
    const shown = describe(context);
    console.warn(`ViewManager.${operation} panelClass not found! viewName=[${viewName}] context=[${shown}]`);
    return undefined;
  }

  /** From the bottom of the stack to the top. */
  static getPanels(): Panel[] {
    // The roots come from the highest down and are turned round here. Within a layer the order is
    // that of the children.
    return ViewManager.getLayerRoots().reverse().flatMap(panelsOf);
  }
  static getPanelByViewName<P extends Panel = Panel>(viewName: string): P | undefined {
    // Among several of one name this is the first child on the highest layer that has one, which
    // need not be the topmost.
    return ViewManager.panelsNamed(viewName)[0] as P | undefined;
  }
  static isPanelOpeningAndNotClose(viewName: string): boolean {
    // A panel on its way out does not count here, though `isPanelOpening` still counts it.
    return ViewManager.panelsNamed(viewName).some((panel) => !panel.bClosing && ccIsValid(panel));
  }
  static isPanelOpening(viewName: string): boolean {
    return !!ViewManager.getPanelByViewName(viewName);
  }
  private static panelsNamed(viewName: string): Panel[] {
    return ViewManager.getLayerRoots()
      .flatMap(panelsOf)
      .filter((panel) => panel.viewName === viewName);
  }

  static addIgnoreTopPanel(viewName: string): void {
    if (!ViewManager.ignoreTopPanels.includes(viewName)) ViewManager.ignoreTopPanels.push(viewName);
  }
  static getTopPanel(): Panel | undefined {
    // Searches from the top of the stack down, and gives undefined if only ignored panels are
    // open.
    return ViewManager.getPanels().findLast(
      ({ viewName }) => !ViewManager.ignoreTopPanels.includes(viewName),
    );
  }
  static getTopPanelViewName(): string | undefined {
    return ViewManager.getTopPanel()?.viewName;
  }

  static findPanel<P extends Panel = Panel>(viewNameOrClass: string | ViewClassOf<P>): P[] {
    const panelClass =
      typeof viewNameOrClass === 'string'
        ? ViewManager.viewName_2_panelViewClass.get(viewNameOrClass)
        : viewNameOrClass;
    // Goes by class, so panels of a derived class are found too. `getPanelByViewName` compares the
    // names instead.
    if (panelClass) return ViewManager.getPanels().filter((panel) => panel instanceof panelClass) as P[];
    console.warn('ViewManager.findPanel, panelViewClass not found!', viewNameOrClass);
    return [];
  }
  static closePanel(viewNameOrClass: string | ViewClassOf<Panel>, bImmediately?: boolean): void {
    // The list was made for this call, so panels may leave their layer while it is walked.
    for (const panel of ViewManager.findPanel(viewNameOrClass)) panel.close(bImmediately);
  }
  static closeAllPanels(bImmediately?: boolean): void {
    ViewManager.closeAllPanelsFliter([], bImmediately);
  }
  static closeAllPanelsFliter(keepViewNames: readonly string[], bImmediately?: boolean): void {
    for (const panel of ViewManager.getPanels()) {
      // A panel stays if it says so itself or if its name is in the list.
      if (!panel.survivesCloseAll() && !keepViewNames.includes(panel.viewName)) panel.close(bImmediately);
    }
  }

  /** Switches off what lies under a panel that covers the screen, unless that still loads or closes. */
  static refreshPanelVisible(): void {
    // Goes from the top down. With PanelPlain, PanelFull and a covering PanelTop, only PanelTop is
    // shown. Once PanelTop closes it is skipped, so PanelFull is shown and PanelPlain stays hidden
    // beneath it.
    let covered = false;
    for (const panel of ViewManager.getPanels().reverse()) {
      if (panel.bClosing || !panel.isResourceLoaded()) continue;
      if (covered) panel.hide();
      else panel.show();
      // Set after the panel itself is dealt with, so a covering panel never hides itself, and once
      // set it holds for all that lie lower.
      covered ||= panel.isHideAllBottomPanel();
    }
  }

  // ---- widgets ----

  static createCustom<T extends GObject = GObject>(viewName: string, context?: ViewContext): T | undefined {
    // Only makes the view; putting it into a tree is left to the caller, as with `createPrefab`.
    const viewClass = ViewManager.viewName_2_customViewClass.get(viewName);
    if (viewClass) return new viewClass(context) as T;
    console.warn('ViewManager.createCustom view class not found!', viewName);
    return undefined;
  }
  static createPrefab<T extends PrefabBase = PrefabBase>(
    viewName: string,
    context?: ViewContext,
  ): T | undefined {
    const viewClass = ViewManager.prefabName_2_prefabViewClass.get(viewName);
    if (viewClass) return new viewClass(context) as T;
    console.warn('ViewManager.createPrefab viewClass not found!', viewName);
    return undefined;
  }

  // ---- events of views ----

  static onViewOpen(view: View): void {
    // Handlers of this one view's event run first, and the general message goes out after them.
    ViewManager.triggerViewEvent(view, null, 'open');
    sendViewMessage('VIEW_MANAGER_VIEW_OPEN', view);
  }
  static onViewClose(view: View): void {
    ViewManager.triggerViewEvent(view, null, 'close');
    sendViewMessage('VIEW_MANAGER_VIEW_CLOSE', view);
  }
  static onButtonClick(view: View, varName?: string): void {
    ViewManager.triggerViewEvent(view, varName, 'click');
    // Sent for each click, whether or not a handler was registered for it.
    MsgHandler.sendMsg(BaseMsg.VIEW_MANAGER_BUTTON_CLICK, {
      viewName: view.viewName,
      buttonVarName: varName,
    });
  }

  static readonly registerViewEvent = registerViewEvent;
  static readonly unregisterViewEvent = unregisterViewEvent;
  static triggerViewEvent(view: View, varName: string | null | undefined, eventName: string): void {
    if (ViewManager.bDebugEvent) console.log('onViewEvent:', ...describeViewEvent(view, varName, eventName));
    triggerViewEvent(view, varName, eventName);
  }

  // ---- finder ----

  static findAllMatchNodes(locatorOrUrl: string | ViewLocator): unknown[] {
    const locator = typeof locatorOrUrl === 'string' ? ViewLocator.fromUrl(locatorOrUrl) : locatorOrUrl;
    if (!locator) {
      console.warn('ViewManager.findAllMatchNodes locator not found.', locatorOrUrl);
      return [];
    }
    // The request carries its own list. Whoever answers the message adds to it, and it is read as
    // soon as the message is sent, so answers have to be given during the sending.
    const request: FinderRequest = { locator, result: [] };
    MsgHandler.sendMsg(finderMessageOf(locator.rootType), request);
    return request.result;
  }
  /** A view of a package gives nodes; one of engine nodes may also give a component. */
  static findNode<T = SceneNode>(url: string | null | undefined): T | undefined {
    return url ? (ViewManager.findAllMatchNodes(url)[0] as T | undefined) : undefined;
  }
  /** The first node that each address finds, if any. */
  static findNodes<T = SceneNode>(urls: readonly string[] | null | undefined): T[] {
    // Addresses that find nothing are left out, so the result can be shorter than the input and
    // its indexes need not agree.
    return (urls ?? []).flatMap((url) => ViewManager.findNode<T>(url) ?? []);
  }
  static findComponent<T extends Component>(url: string, type: ComponentClass<T>): T | undefined {
    const found = ViewManager.findNode<SceneNode | Component>(url);
    // The node may have been destroyed since it was bound. In that case, or without such a
    // component, the result is undefined.
    return (ccIsValid(found) && found.getComponent(type)) || undefined;
  }
  static findGObjGlobalPos(url: string): Vec2 {
    // A new Vec2 stands in when nothing is found, so the result alone does not tell whether the
    // object exists.
    return objectOf(ViewManager.findNode(url))?.localToGlobal() ?? new Vec2();
  }
}

function placeLayerRoot(root: GComponent): void {
  // Children of a layer can thus count from the corner of the panels' rectangle instead of the
  // corner of the screen.
  const { x, y } = ViewManager.margin;
  root.setPosition(x, y);
}

function panelsOf(root: GComponent): Panel[] {
  // Layers may hold other children, such as the edge view. What counts is the `viewType` that an
  // object carries.
  return root.children.filter(
    (child): child is Panel => 'viewType' in child && child.viewType === 'PanelBase',
  );
}

function describe(context: ViewContext | null | undefined): string {
  // A context may hold a cycle, on which JSON.stringify throws. A warning must not fail because of
  // that.
  try {
    return JSON.stringify(context ?? {});
  } catch {
    return '…';
  }
}

function forEachComponent(component: GComponent, visit: (component: GComponent) => void): void {
  // The component itself comes first, then its descendants in depth; children that are not
  // components are passed over.
  visit(component);
  for (const child of component.children) if (child instanceof GComponent) forEachComponent(child, visit);
}

/** Transitions would stop when the interface moves to the new scene. */
function holdTransitions(): void {
  if (!GRoot.exists) return;
  forEachComponent(GRoot.inst, ({ transitions }) => {
    for (const transition of transitions) {
      // One that goes on anyway is left alone and gets no stored options. For the same reason a
      // second hold before the release does not overwrite the options stored by the first.
      if (transition.options & TRANSITION_GOES_ON) continue;
      transition._origin__options = transition.options;
      transition.options |= TRANSITION_GOES_ON;
    }
  });
}
function releaseTransitions(): void {
  if (!GRoot.exists) return;
  forEachComponent(GRoot.inst, ({ transitions }) => {
    for (const transition of transitions) {
      // Compared with undefined, because 0 is a possible value of stored options and has to be
      // restored too.
      if (transition._origin__options === undefined) continue;
      transition.options = transition._origin__options;
      // Cleared, so that a later release does not bring back old options.
      transition._origin__options = undefined;
    }
  });
}

declare module '../../core/links' {
  interface Links {
    ViewManager: typeof ViewManager;
  }
}
// Lets modules reach the manager through `links` without importing it.
links.ViewManager = ViewManager;

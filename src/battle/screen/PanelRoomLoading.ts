import { numbers } from '../../config/enumerations';
import { SFSM } from '../../core/flow/SFSM';
import { loadPrefab } from '../../core/scene/assets';
import { setLayer } from '../../core/scene/nodes';
import { assets } from '../../platform/engine/assets';
import type { SceneNode } from '../../platform/engine/SceneNode';
import { Sprite } from '../../platform/engine/Sprite';
import { ccIsValid } from '../../platform/engine/validity';
import { GLoader } from '../../platform/toolkit/GLoader';
import { bound, view } from '../../ui/view';
import { PanelBase } from '../../ui/views/PanelBase';
import { PanelStype } from '../../ui/views/PanelStype';
import { QVMath } from '../runtime/QVMath';
import { mgrGameStage } from '../stage/mgrGameStage';

const STATE = numbers({ init: 0, enter_black: 1, loadAsset: 2, out_black: 3 });
const EFFECT = 'game/effect/roomTransition';
const COVERED = 1;
const UNCOVERED = 2;

declare module '../../ui/view' {
  interface Contexts {
    PanelRoomLoading: {
      /** Called once the screen is covered. */
      loadFinishCallback?: (() => void) | null;
      /** Called once the panel has closed. */
      startCallback?: (() => void) | null;
    };
  }
}

/** The curtain between two rooms. The battle changes the room by its own clock meanwhile; neither waits for the other. */
@view
export class PanelRoomLoading extends bound(PanelBase, 'ui://gameLoading/PanelRoomLoading', {
  CC_nodeBox: GLoader,
}) {
  FSM: SFSM | undefined;
  nodeTransition: SceneNode | null = null;
  /** How much the transition value changes in a second. */
  speed = 2;
  private _transitionValue = 0;
  private bEffectAnswered = false;

  override _getPanelStyle(): PanelStype {
    return PanelStype.full;
  }
  override getShadowAlpha(): number {
    return 0;
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.createFSM();
  }

  override update(dt: number): void {
    this.FSM?.update(dt);
  }

  createFSM(): void {
    const nothing = (): void => {};
    this.FSM = new SFSM();
    this.FSM.rgState(STATE.init, this.inInit, this.exeInit, nothing, this);
    this.FSM.rgState(STATE.enter_black, nothing, this.exeEnterBlack, nothing, this);
    this.FSM.rgState(STATE.loadAsset, nothing, this.exeLoadAsset, nothing, this);
    this.FSM.rgState(STATE.out_black, nothing, this.exeOutBlack, nothing, this);
    this.FSM.setNextState(STATE.init);
  }

  /** Goes on without effect or network, too: the next room's resources are loaded only after this state. */
  inInit(): void {
    loadPrefab(EFFECT, (effect) => {
      if (!ccIsValid(this)) {
        effect?.destroy();
        return;
      }
      this.nodeTransition = effect;
      if (effect) {
        this.nodeBox.node.addChild(effect);
        effect.setPosition(0, 0);
        setLayer(effect, this.nodeBox.node.layer);
      }
      this.bEffectAnswered = true;
    });
  }

  exeInit(): void {
    if (this.bEffectAnswered || assets.bOffline) this.FSM?.setNextState(STATE.enter_black);
  }

  exeEnterBlack(dt: number): void {
    this._transitionValue += dt * this.speed;
    if (QVMath.lessThan(COVERED, this._transitionValue)) {
      this._transitionValue = COVERED;
      mgrGameStage.roomActorTaskManager?.start();
      this.context.loadFinishCallback?.();
      this.FSM?.setNextState(STATE.loadAsset);
    }
    this.showTransition();
  }

  /** The battle goes on behind the curtain, so the curtain does not wait for a network that is gone. */
  exeLoadAsset(): void {
    const tasks = mgrGameStage.roomActorTaskManager;
    if (!tasks || tasks.completedTaskCount >= tasks.taskCount || assets.bOffline)
      this.FSM?.setNextState(STATE.out_black);
  }

  exeOutBlack(dt: number): void {
    this._transitionValue += dt * this.speed;
    if (this._transitionValue < UNCOVERED) {
      this.showTransition();
      return;
    }
    this.close();
    this.context.startCallback?.();
  }

  private showTransition(): void {
    const curtain = this.nodeTransition?.children[0]?.getComponent(Sprite);
    curtain?.material?.setProperty('_transition', this._transitionValue);
  }
}

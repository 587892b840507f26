import { GAME_STATE } from '../../config/Const';
import { db } from '../../config/db';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { Vec2 } from '../../platform/math/Vec2';
import { Vec3 } from '../../platform/math/Vec3';
import { LogicSparkCollisionDetectionSystem } from '../collision/LogicSparkCollisionDetectionSystem';
import { SimulateParabolaSystem } from '../collision/SimulateParabolaSystem';
import { SkillBDDianHuoHuaSystem } from '../skills/hero/lightning/SkillBDDianHuoHuaSystem';
import { SkillBDLeiJiSystem } from '../skills/hero/lightning/SkillBDLeiJiSystem';
import { SkillProcessSystem } from '../skills/SkillProcessSystem';
import type { RoleShadowRtCache } from '../view/effects/RoleShadowRtCache';
import type { SkillYaoDaoBreakRtCache } from '../view/effects/SkillYaoDaoBreakRtCache';
import { CameraSystem } from './CameraSystem';
import { BattleFlow } from './controller/BattleFlow';
import type { BattleCanvas, BattleHud } from './controller/BattleHud';
import { LogicNode } from './LogicNode';
import { LogicTransform } from './LogicTransform';

const FIGHT_STATES: readonly number[] = [GAME_STATE.go_to_fight_pos, GAME_STATE.fighting];

/**
 * Owns one battle, from its making to `releaseAll`. Actors, skills, buffs and the battle's screen reach it
 * as `controller`. Each class below it holds one concern; the order of a step stands here alone.
 */
export class GameController extends BattleFlow {
  readonly skillProcessSystem = new SkillProcessSystem();
  readonly skillBDDianHuoHuaSystem = new SkillBDDianHuoHuaSystem();
  readonly skillBDLeiJiSystem = new SkillBDLeiJiSystem();
  /** Textures of afterimages and of the broken screen, made by the battle's view. */
  roleShadowRtFCache: RoleShadowRtCache | undefined;
  skillYaoDaoBreakRtFCache: SkillYaoDaoBreakRtCache | undefined;
  /** The damage ratio of `SkillBDLeiDianChuanYue`, kept here for all its processes. */
  transforRatio = 1;
  /** True once the battle screen may refresh speed and progress. */
  bLoadedProp = false;

  /** Scratch values for points that are used up at once. */
  readonly _temp_vec2 = new Vec2();
  readonly _temp_vec3 = new Vec3();

  /** The message bus drops the battle's listeners once the scene is gone. */
  get bCallerValid(): boolean {
    return !!this.root?.isValid;
  }

  /** Prepares the battle; it stands still until `bGameLogicPause` is cleared. */
  init(panel?: BattleHud, comGame?: BattleCanvas): void {
    const { gameContext, curStageData: stage } = this;
    gameContext.enter(this);
    this.takeRecordedCommands();
    this.setTimeScaleLevel(gameContext.playerSnapShot.gameSpeedType);
    this.holdStageEnd();
    this.multiple = stage.multiple;
    this.friendData = stage.friendInfo ?? undefined;
    this.stageId = stage.stageId;
    this.MODE = stage.mode;
    this.panel = panel;
    this.comGame = comGame;
    this.root = comGame?.root;
    if (this.stageId) this.stageConfig = db.get_from_stage_db(this.stageId)!;
    this.logicRoot = this.createLogicRoot();
    this.logicCollisionDetectionSystem = new LogicSparkCollisionDetectionSystem();
    this.simulateParabolaSystem = new SimulateParabolaSystem(this);
    this.cameraSystem = new CameraSystem(comGame?.camera, this);
    this.skillBDDianHuoHuaSystem.init(this);
    this.skillBDLeiJiSystem.init(this);
    if (!gameContext.bOnlyLogic) {
      MsgHandler.registerListeners(this, {
        MSG_ROLE_TEN: () => this.strengthenRole(),
        MSG_DEBUG_CHANGE_PET: () => this.loadPet(),
      });
    }
    this.createFSM();
    panel?.init();
    this.bLoadedProp = true;
    gameContext.mgrVerifyBattle_beginBattle(() => console.log('--- 验证开始'));
  }

  /** One logic step of `dt` unscaled seconds. */
  update(dt: number): void {
    if (this.bGameLogicPause || this.isHeldByPropGuide()) return;
    const { gameContext } = this;
    this.totalFrame++;
    this.gameLogicTime += dt;
    if (this.endWaitTime > 0) this.endWaitTime -= dt;
    gameContext.update(dt);
    this.updateLogic(dt);
    this.lateUpdate();
    if (gameContext.debuger.enable) gameContext.debuger.recordFrame();
    this.checkEndBossDied();
    this.startPropGuide();
  }

  /** The part of a step that runs on scaled time. Its order decides the battle. */
  updateLogic(dt: number): void {
    if (FIGHT_STATES.includes(this.getFSMState())) {
      this.battleFrame++;
      this.gameContext.debuger.runFrame2++;
    }
    const scaled = dt * this.timeScale;
    this.FSM.update(scaled);
    if (!this.bGameStart || this.bGamePause) return;

    this.advanceFieldClock(dt, scaled);
    this.tryLoadRes();
    this.updateVisibleActors();
    this.updateInvisibleActors();
    this.presentation?.drawRange();
    this.logicCollisionDetectionSystem.update(scaled);
    this.simulateParabolaSystem.update(scaled);
    if (this.panel) {
      this.panel.updateUi(scaled);
      this.presentation?.updateHurtValues();
    }
    this._frameIndex_++;
    this.updateTimerCalls(scaled);
    this.presentation?.updateShadows(scaled);
    this.skillBDDianHuoHuaSystem.update(scaled);
    this.doPlayerCommand();
    this.gameContext.mgrVerifyBattle_verifyBattleProcessTick(this);
  }

  lateUpdate(): void {
    if (this.bGameStart) this.cameraSystem.update(this._dt_);
  }

  releaseAll(): void {
    this.bGameLogicPause = true;
    this.bGamePause = true;
    this.gameContext.leave();
    MsgHandler.removeAllListeners(this);
    this.forEachActor((actor) => actor.destroy());
    this.forgetAllActors();
    this.backMark = this.panel = undefined;
    this.role = undefined as never;
    this.logicCollisionDetectionSystem?.reset();
    this.simulateParabolaSystem?.reset();
    this.skillBDDianHuoHuaSystem.release();
    this.presentation?.release();
  }

  private createLogicRoot(): LogicNode {
    const node = new LogicNode(0, 'logicRoot');
    node.addComponent(new LogicTransform('LogicTransform'));
    node.setPosition(this.halfWidth, this.halfHeight);
    return node;
  }
}

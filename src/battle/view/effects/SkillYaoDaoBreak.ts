import { LIFE_EFFECT_MODE } from '../../../config/Const';
import type { Camera } from '../../../platform/engine/Camera';
import { frame } from '../../../platform/engine/frame';
import type { RenderTexture } from '../../../platform/engine/RenderTexture';
import { ShatterAnimation } from '../../../platform/engine/ShatterAnimation';
import { ShatterMesh } from '../../../platform/engine/ShatterMesh';
import { Transform2D } from '../../../platform/engine/Transform2D';
import { Color } from '../../../platform/math/Color';
import type { ActorResNode } from '../ActorResNode';
import { FadingCapture } from './FadingCapture';
import type { LifeEffect } from './LifeEffect';

/** The mesh of the shards, with the size of the screen that it is made for. */
const MESH = { prefab: '2d/animNode/mesh/posui', width: 960, height: 1680, lifeS: 2.5 };
/** How long the picture stays whole at the battle's normal speed. */
const WHOLE_S = 1.5;

/** The screen that the demon blade breaks: one frame of the battle lies over it for a while, and then bursts. */
export class SkillYaoDaoBreak extends FadingCapture {
  effZhan01: LifeEffect | undefined;
  bCanPlayBreak = true;
  protected readonly prefab = 'game/SkillYaoDaoBreak';
  private animation: ShatterAnimation | undefined;
  /** Set while the battle's camera draws into the texture. */
  private endCapture: (() => void) | undefined;

  override loadRes(): void {
    this.controller.clearAllHurtAnimations();
    super.loadRes();
  }

  override update(dt: number): void {
    // A hero under control ends the freeze early; a whole picture would then hide the running battle.
    if (this.bFadeOut) this.playBreakAnim();
    super.update(dt);
    const { x, y } = this.controller.getCenterPos();
    this.setPosition(x, y);
  }

  override destroy(): void {
    this.endCapture?.();
    super.destroy();
  }

  protected giveTextureBack(texture: RenderTexture): void {
    this.controller.skillYaoDaoBreakRtFCache?.returnRenderTexture(texture);
  }

  protected show(node: ActorResNode): void {
    if (this.renderTexture) return;
    const { width, height, skillYaoDaoBreakRtFCache: textures } = this.controller;
    this.renderTexture = textures?.getRenderTexture(Math.round(width / 2), Math.round(height / 2));
    node.renderNode?.getComponentInChildren(Transform2D)?.setContentSize(width, height);
    const { camera, renderTexture } = this;
    if (camera && renderTexture) this.capture(camera, renderTexture);
  }

  private get camera(): Camera | undefined {
    return this.controller.comGame?.camera as Camera | undefined;
  }

  private capture(camera: Camera, texture: RenderTexture): void {
    const { clearColor } = camera;
    camera.targetTexture = texture;
    camera.clearColor = new Color(0, 0, 0, 0);
    this.endCapture = () => {
      this.endCapture = undefined;
      camera.targetTexture = null;
      camera.clearColor = clearColor;
    };
    frame.events.once('after-draw', () => {
      this.endCapture?.();
      if (this.isValid) this.addMesh();
    });
  }

  private addMesh(): void {
    const { controller } = this;
    const request = { prefab: MESH.prefab, life: MESH.lifeS, mode: LIFE_EFFECT_MODE.NONE };
    const mesh = this.effect({ ...request, pos: controller.getCenterPos() }) as LifeEffect;
    this.effZhan01 = mesh;
    controller.keepAtCenter(mesh);
    if (mesh.actorResNode?.renderNode) this.setupZhanMaterial(mesh);
    else mesh.resNode?.registerInstallEndCallback(() => this.setupZhanMaterial(mesh), 1);
  }

  private setupZhanMaterial(mesh: LifeEffect): void {
    const { controller, camera, renderTexture } = this;
    const node = mesh.actorResNode;
    if (!node || !camera || !renderTexture) return;
    // A camera that has drawn back shows more of the field than the screen is high.
    const height = 2 * camera.orthoHeight;
    mesh.setScale((height * controller.width) / controller.height / MESH.width, height / MESH.height);
    node.getComponentInChildren(ShatterMesh)?.material?.setProperty('mainTexture', renderTexture);
    this.animation = node.getComponentInChildren(ShatterAnimation) ?? undefined;
    this.animation?.play('idle');
    // At a higher speed the freeze is shorter, and the burst must still fall within it.
    this.gameContext.callLater(WHOLE_S / controller._timeScale, () => this.playBreakAnim(), this);
  }

  private playBreakAnim(): void {
    if (!this.bCanPlayBreak || !this.animation) return;
    this.bCanPlayBreak = false;
    this.animation.play('break');
  }
}

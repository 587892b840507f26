import { clamp } from '../../core/helpers/values';
import { Camera, CLEAR_FLAG } from '../../platform/engine/Camera';
import { Component } from '../../platform/engine/Component';
import { registerComponent } from '../../platform/engine/componentRegistry';
import { NODE_EVENT } from '../../platform/engine/NODE_EVENT';
import { RenderTexture } from '../../platform/engine/RenderTexture';
import { SceneNode } from '../../platform/engine/SceneNode';
import { Sprite } from '../../platform/engine/Sprite';
import { SpriteFrame } from '../../platform/engine/SpriteFrame';
import { stored } from '../../platform/engine/stored';
import { Color } from '../../platform/math/Color';

const CAMERA_NODE = 'Camera';
const MAX_PRIORITY = 65535;

/** Draws the node's children through a camera of its own into a texture, which the node's sprite shows. */
export class Snapshot extends Component {
  /** The children's render layer while it is enabled. Set it before that, to a bit that nothing else uses. */
  layer = 0;
  camera: Camera | undefined;
  sprite: Sprite | undefined;
  private _priority = 0;
  private _isRefresh = false;
  private texture: RenderTexture | undefined;
  /** A camera that came with the scene keeps the layers that it sees. */
  private bMadeCamera = false;

  get priority(): number {
    return this._priority;
  }
  @stored
  set priority(value: number) {
    this._priority = clamp(Math.floor(value), 0, MAX_PRIORITY);
    this.applySettings();
  }

  /** When it is off, earlier frames stay in the picture. */
  get isRefresh(): boolean {
    return this._isRefresh;
  }
  @stored
  set isRefresh(value: boolean) {
    this._isRefresh = value;
    this.applySettings();
  }

  override onLoad(): void {
    const { node } = this;
    const texture = (this.texture = new RenderTexture(Math.max(1, node.width), Math.max(1, node.height)));
    const sprite = (this.sprite = node.getComponent(Sprite) ?? node.addComponent(Sprite));
    sprite.sizeMode = 'custom';
    // A frame that the sprite has already may be shown by other sprites too.
    sprite.spriteFrame = new SpriteFrame(texture);
    sprite.flipY = true;

    const camera = (this.camera =
      node.getChildByName(CAMERA_NODE)?.getComponent(Camera) ?? this.makeCamera());
    camera.clearColor = new Color(0, 0, 0, 0);
    camera.near = 0;
    camera.targetTexture = texture;
    this.applySettings();
    this.fitCamera();
    node.on(NODE_EVENT.SIZE_CHANGED, this.fitCamera, this);
    node.on(NODE_EVENT.CHILD_ADDED, this.onChildAdded, this);
    node.on(NODE_EVENT.CHILD_REMOVED, this.onChildRemoved, this);
  }

  override onEnable(): void {
    if (this.bMadeCamera) this.camera!.visibility = this.layer;
    this.node.bChildrenApart = true;
    for (const child of this.node.children) child.layer = this.layer;
  }

  override onDisable(): void {
    this.node.bChildrenApart = false;
    for (const child of this.node.children) child.layer = this.node.layer;
  }

  override onDestroy(): void {
    if (this.camera) this.camera.targetTexture = null;
    this.texture?.destroy();
    this.node.targetOff(this);
  }

  private makeCamera(): Camera {
    const eye = this.node.getChildByName(CAMERA_NODE) ?? new SceneNode(CAMERA_NODE);
    eye.parent = this.node;
    this.bMadeCamera = true;
    return eye.addComponent(Camera);
  }

  private applySettings(): void {
    if (!this.camera) return;
    this.camera.priority = this._priority;
    this.camera.clearFlags = this._isRefresh ? CLEAR_FLAG.SOLID_COLOR : CLEAR_FLAG.DEPTH_ONLY;
  }

  /** The texture keeps the size that it got at load. */
  private fitCamera(): void {
    const { node } = this;
    const camera = this.camera!;
    const { anchorX = 0.5, anchorY = 0.5 } = node.transform2D ?? {};
    const width = node.width * node.scaleX;
    const height = node.height * node.scaleY;
    camera.node.setPosition(width * (0.5 - anchorX), height * (0.5 - anchorY));
    camera.orthoHeight = height / 2;
    camera.far = height;
  }

  private onChildAdded(child: SceneNode): void {
    if (this.enabledInHierarchy) child.layer = this.layer;
  }

  private onChildRemoved(child: SceneNode): void {
    child.layer = this.node.layer;
  }
}

registerComponent('Snapshot', Snapshot);

import { Const } from '../../config/Const';
import { links } from '../../core/links';
import { setLayer } from '../../core/scene/nodes';
import type { SceneNode } from '../../platform/engine/SceneNode';
import { SeenThrough } from '../../platform/engine/SeenThrough';
import type { RoleBase } from '../actors/heroes/RoleBase';
import type { RenderNode } from '../actors/RenderNode';
import { RoleAvatar } from './avatars/RoleAvatar';
import { DemonizeShaderController } from './render/DemonizeShaderController';
import { WhiteShaderController } from './render/WhiteShaderController';

/** Puts a hero's clothes on his drawn body, each time that the body is there. */
export function dressRole(role: RoleBase, node: RenderNode): void {
  const drawn = node as RenderNode & SceneNode;
  node.registerInstallEndCallback(() => {
    const { comGame, root } = role.controller;
    const body = drawn.children[0];
    const avatar = new RoleAvatar({
      parent: root!,
      professionId: role.profession,
      skinName: 'skin',
      roleNode: body,
      bSetMix: true,
      useSkinId: role.skinId,
    });
    role.roleAvatar = role.skeleton = avatar;
    const figure = body.getChildByName('default');
    role.demonizeShaderController = figure?.getComponent(DemonizeShaderController) ?? undefined;
    role.whiteShaderController = figure?.getComponent(WhiteShaderController) ?? undefined;
    if (comGame?.shadowLayer) setLayer(drawn, comGame.shadowLayer.layer);
    const bOwn = role === role.controller.role;
    // The ring tells the player's hero from his ally. The body may have been the other's before.
    const ring = body.getChildByName('ring');
    if (ring) ring.active = bOwn;
    if (bOwn) {
      avatar.addComponent(SeenThrough).figure = avatar.skeleton;
      avatar.zIndex = Const.MAX_ZINDEX;
    }
    // The body comes when it has loaded: the battle goes on, so the picture joins in what he does by now.
    avatar.loop = role.curAnimLoop || !role.curAnimName;
    avatar.animation = role.curAnimName || role.getIdleAnim();
    avatar.updateRolePartByClothingIds(role.getClothingIds());
  });
  node.registerUninstallEndCallback(() => {
    role.roleAvatar?.destroy();
    role.roleAvatar = role.skeleton = undefined;
    role.demonizeShaderController = role.whiteShaderController = undefined;
  });
}

declare module '../../core/links' {
  interface Links {
    /** Puts a hero's clothes on his drawn body, whenever that is there. */
    dressRole: (role: RoleBase, node: RenderNode) => void;
  }
}
links.dressRole = dressRole;

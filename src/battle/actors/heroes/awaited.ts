export type { PetAvatar } from '../../view/avatars/PetAvatar';
export type { RoleAvatar } from '../../view/avatars/RoleAvatar';
export type { DemonizeShaderController } from '../../view/render/DemonizeShaderController';
export type { WhiteShaderController } from '../../view/render/WhiteShaderController';

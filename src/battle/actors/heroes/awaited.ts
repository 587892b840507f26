/** Types of classes that are on their way; each line goes when its module arrives. */
export type DemonizeShaderController = any;
export type PetAvatar = any;
export type RoleAvatar = any;
export type WhiteShaderController = any;

import { Tools } from '../core/Tools';

/** Helpers for scripts of the host's page, under one global name. */
export const qv = {
  init(): void {
    const scope = globalThis as Record<string, any>;
    scope.qv ??= {};
    Object.assign(scope.qv, {
      format: Tools.format,
      formatDate: Tools.formatDate,
      dump: Tools.dump,
      clone: Tools.deepClone,
      length: Tools.getObjSize,
      clamp: Tools.clamp,
    });
  },
};

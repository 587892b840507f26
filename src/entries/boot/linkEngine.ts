/*
 * Fills the engine slot of `links` as a side effect of being imported, so modules shared with a
 * run without a screen reach the platform through that slot.
 */
import { links } from '../../core/links';
import { assets } from '../../platform/engine/assets';
import { flags } from '../../platform/engine/flags';
import { ccInstantiate } from '../../platform/engine/instantiate';
import { ccIsValid } from '../../platform/engine/validity';
import { UIPackage } from '../../platform/toolkit/UIPackage';

/** The engine as the client has it, for modules that both programs use. */
links.engine = {
  B_CLIENT: true,
  // A getter reads the flag at each use, so a change made after this import still counts.
  get DEBUG() {
    return flags.DEBUG;
  },
  get DEV() {
    return flags.DEV;
  },
  get EDITOR() {
    return flags.EDITOR;
  },
  get BUILD() {
    return flags.BUILD;
  },
  ccInstantiate: ccInstantiate as never,
  ccIsValid,
  loadResource: (path, kind, answer) => assets.load(path, kind, answer),
  preloadResource: (path, kind, answer) => assets.preload(path, kind, answer),
  loadUIPackage: (folder, name, answer) =>
    UIPackage.loadPackageAndDependPackageFromResource(folder, name, answer),
};

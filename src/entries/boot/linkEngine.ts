import { links } from '../../core/links';
import { assets } from '../../platform/engine/assets';
import { flags } from '../../platform/engine/flags';
import { ccInstantiate } from '../../platform/engine/instantiate';
import { ccIsValid } from '../../platform/engine/validity';
import { UIPackage } from '../../platform/toolkit/UIPackage';

/** What the modules of both programs ask of the engine is answered by the client's own. */
links.engine = {
  B_CLIENT: true,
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
